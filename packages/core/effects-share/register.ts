import {regEffect} from '@lmco/core-runtime';
import {effects} from './src/api';
import {sharing} from './src/sharing';

regEffect(effects.SHARE, ({data: {content, options}}) => sharing.share(content, options));

regEffect(effects.SHARE_FILE, async ({data: {content, options}}, dispatch) => {
  const {resultMsg, ...file} = content;
  const data = await sharing.shareFile(file, options);
  if (resultMsg) dispatch({type: resultMsg, data});
});
