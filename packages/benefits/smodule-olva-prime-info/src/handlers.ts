import {regEffect} from '@lmco/core-runtime';
import {getAnalyticsServices} from '@lmco/smodule-analytics';
import {effects} from './effects';

regEffect(effects.notePrimeUser, ({data}) => getAnalyticsServices().analyticsContext.setIsPrimeUser(data));
