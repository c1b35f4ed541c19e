import {journey} from '../journey';

journey('the app starts', async ({open, see}) => {
  await open();
  await see('Торвен');
});
