import {readFile} from 'node:fs/promises';
import {customers} from '../../service/world/customers';
import type {Traveller} from '../journey';
import {journey} from '../journey';
import {signIn} from '../sign-in';

const press = ({page}: Pick<Traveller, 'page'>, name: string | RegExp) =>
  page.getByRole('button', {name, exact: true}).filter({visible: true}).first().click();

const buyFor = async (traveller: Traveller, company: string) => {
  await signIn(traveller, customers.company.phone);
  await press(traveller, /^Переключиться на.компанию$/);
  await traveller.page.getByRole('radio', {name: company}).click();
};

/** Downloads a file, checks that it is a complete PDF, and returns its name. */
const download = async ({page}: Traveller, start: () => Promise<void>) => {
  const [file] = await Promise.all([page.waitForEvent('download'), start()]);
  const content = await readFile(await file.path(), 'latin1');
  if (!content.startsWith('%PDF') || !content.trimEnd().endsWith('%%EOF'))
    throw new Error(`${file.suggestedFilename()} is no document`);
  return file.suggestedFilename();
};

journey('a customer orders a report only once, and saves it when it is ready', async traveller => {
  const {page, see, service, allowErrors} = traveller;
  allowErrors(/Failed to load resource/);
  await buyFor(traveller, 'ООО «Ровный горизонт»');
  await press(traveller, 'Документы и акты');
  await press(traveller, 'Заказать акт сверки');
  await page.getByRole('switch').click();
  await page.getByLabel('КПП').fill('0012');
  await press(traveller, 'Заказать');
  await see(/В.КПП.должно быть 9.цифр/);
  await page.getByLabel('КПП').fill('КПП 0012 45-001');
  await press(traveller, /^Год/);
  await page.getByRole('radio').last().click();
  await press(traveller, /^Конец периода/);
  await page.getByRole('radio', {name: 'Июнь'}).click();

  // The report is ordered, but the response is lost.
  await service.lost('POST /b2b/companies/*/document_requests');
  await press(traveller, 'Заказать');
  await see('Заявка отправлена');
  await service.clearFaults();
  await press(traveller, 'Проверить статус');
  const report = page
    .getByTestId(/^B2B_ORDERED_DOCUMENTS_MAIN_SCREEN\.[\w-]+$/)
    .filter({hasText: /Январь-Июнь/});
  await report.getByText('КПП 001245001').waitFor();
  await report.getByText('Заявка принята').waitFor();
  if ((await report.count()) !== 1) throw new Error('The report was ordered twice');

  await service.moveClock(3);
  await press(traveller, 'Закрыть');
  await press(traveller, 'Документы и акты');
  await press(traveller, 'Заказанные документы');
  await report.getByText('Готово').waitFor();
  await service.unreachable('GET /b2b/companies/*/document_requests/*/file');
  const save = () => report.getByRole('button', {name: 'Скачать'}).click();
  await save();
  await see(/Не.удалось загрузить файл/);
  await service.clearFaults();
  const name = await download(traveller, save);
  if (!/^Акт сверки Январь-Июнь \d{4}\.pdf$/.test(name)) throw new Error(`It is called ${name}`);
  await see('Файл сохранён в папке «Загрузки»');
});

journey(
  'a customer connects a branch to document exchange, with one request for each operator',
  async traveller => {
    const {page, see, service, allowErrors} = traveller;
    allowErrors(/Failed to load resource/);
    await buyFor(traveller, 'ООО «Ровный горизонт»');
    await press(traveller, 'Статус ЭДО');
    await press(traveller, 'Подробнее');
    await press(traveller, 'Добавить оператора');
    await press(traveller, /^Юридический адрес/);
    await page.getByRole('searchbox').fill('арск');
    await page.getByRole('radio', {name: /Арск/}).click();
    await press(traveller, /^Оператор ЭДО/);
    await page.getByRole('radio', {name: 'Бумаголёт'}).click();

    await service.lost('POST /b2b/edm/connections');
    await press(traveller, 'Подключить ЭДО');
    // The request has arrived, although its response was lost.
    await see(/Заявка на.подключение/);
    await service.clearFaults();
    await press(traveller, 'Хорошо');
    await press(traveller, 'Назад');
    await see('Заявка отправлена оператору');

    await service.moveClock(25 * 60);
    await press(traveller, 'Закрыть');
    await press(traveller, 'Статус ЭДО');
    await press(traveller, /Арск.*ЭДО подключён/);
    await see('Бумаголёт');
  },
);

journey('a customer finds the invoice of a company on the screen of the order', async traveller => {
  const {page, open, see, service} = traveller;
  await service.setClock('12:00');
  await buyFor(traveller, 'ООО «Ровный горизонт»');
  await open('/retailer/3');
  const more = page.getByRole('button', {name: /^Добавить .+: Томаты на ветке$/}).filter({visible: true});
  for (let i = 0; i < 8; i++) await more.first().click();
  await open('/cart');
  await press(traveller, /К оформлению/);
  await press(traveller, 'Заказать');
  await see('Приняли заказ');
  await see(/Документы появятся здесь/);
  await service.moveClock(2);
  await page.reload();
  const name = await download(traveller, () => page.getByRole('button', {name: /^Счёт на.оплату$/}).click());
  if (!/^Счёт на оплату, заказ C\d+\.pdf$/.test(name)) throw new Error(`It is called ${name}`);
});
