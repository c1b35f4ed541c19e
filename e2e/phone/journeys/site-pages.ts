import {MAIN_PAGE_TEXT} from '../../home';
import {journey} from '../journey';

journey('a link opens a page of the service inside the app', async ({service, start}) => {
  const phone = await start({link: `lumeco://landing?url=${service.address}/site/raffle&noAuth=1`});
  await phone.tap('Закрыть');
  await phone.see(MAIN_PAGE_TEXT);
});

journey('a web page that an Android phone can’t show doesn’t close the app', async ({os, service, start}) => {
  if (os === 'ios') return;
  const phone = await start({link: `lumeco://landing?url=${service.address}/site/raffle&noAuth=1`});
  phone.device.hasWebView = false;
  await phone.see('Обновить страницу');
});
