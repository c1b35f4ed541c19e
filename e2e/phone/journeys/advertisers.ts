import assert from 'node:assert/strict';
import {setTimeout as pause} from 'node:timers/promises';
import {journey} from '../journey';

const HONEY = 'Мёд с лугов. Пасека «Медовая гора». Посмотреть';

journey('a customer opens an advertiser’s page inside the app, and returns', async ({start}) => {
  const phone = await start();
  // The ad is shown only after the customer has left the page and returned, if it has loaded by then.
  while (!phone.isVisible(HONEY)) {
    await phone.tap(/^Бодрый барсук/);
    await phone.see('Найти в Бодрый барсук');
    await pause(1000);
    await phone.tap('Вернуться на предыдущий экран');
    await phone.see('Найти в магазинах');
  }
  await phone.tap(HONEY);
  await phone.see('Мёд с лугов');
  await phone.tap('Назад');
  await phone.see('Популярные категории');
});

journey('a customer sends an advertiser’s form from a phone', async ({service, start}) => {
  const phone = await start({link: 'lumeco://ads_lead_poll/probnik-kofe'});
  await phone.tap('На чём варите *');
  await phone.tap('В турке');
  await phone.fill('Имя *', 'Лев');
  await phone.fill('Телефон *', '9260000033');
  await phone.tap(/^Соглашаюсь/);
  await phone.tap('Отправить');
  await phone.see('Уже греем ростер');
  assert.equal((await service.requests('POST /ads/lead_polls/*')).length, 1);
});
