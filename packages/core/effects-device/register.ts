import {regEffect} from '@lmco/core-runtime';
import {effects} from './src/api';
import {copyToClipboard} from './src/clipboard';
import {openUrl} from './src/open-url';

regEffect(effects.COPY_TO_CLIPBOARD, ({data}) => copyToClipboard(data));
regEffect(effects.OPEN_URL, ({data}) => openUrl(data));
