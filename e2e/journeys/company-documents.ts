import {readFile} from 'node:fs/promises';
import {customers} from '../../service/world/customers';
import type {BrowserCustomer} from '../journey';
import {journey} from '../journey';
import {openProfileSignedIn} from '../sign-in';

const press = ({page}: Pick<BrowserCustomer, 'page'>, name: string | RegExp) =>
  page.getByRole('button', {name, exact: true}).filter({visible: true}).first().click();

const chooseCompany = async (customer: BrowserCustomer, company: string) => {
  await openProfileSignedIn(customer, customers.company.phone);
  await press(customer, /^Переключиться на.компанию$/);
  await customer.page.getByRole('radio', {name: company}).click();
};

/** Downloads a file, checks that it is a complete PDF, and returns its name. */
const download = async ({page}: BrowserCustomer, start: () => Promise<void>) => {
  const [file] = await Promise.all([page.waitForEvent('download'), start()]);
  const content = await readFile(await file.path(), 'latin1');
  if (!content.startsWith('%PDF') || !content.trimEnd().endsWith('%%EOF'))
    throw new Error(`${file.suggestedFilename()} is not a complete PDF`);
  return file.suggestedFilename();
};

journey('a customer orders a report only once, and saves it when it is ready', async customer => {
  const {page, see, service} = customer;
  await chooseCompany(customer, 'ООО «Ровный горизонт»');
  await press(customer, 'Документы и акты');
  await press(customer, 'Заказать акт сверки');
  await page.getByRole('switch').click();
  await page.getByLabel('КПП').fill('0012');
  await press(customer, 'Заказать');
  await see(/В.КПП.должно быть 9.цифр/);
  await page.getByLabel('КПП').fill('КПП 0012 45-001');
  await press(customer, /^Год/);
  await page.getByRole('radio').last().click();
  await press(customer, /^Конец периода/);
  await page.getByRole('radio', {name: 'Июнь'}).click();

  // The report is ordered, but the response is lost.
  await service.loseResponse('POST /b2b/companies/*/document_requests');
  await press(customer, 'Заказать');
  await see('Заявка отправлена');
  await service.clearFaults();
  await press(customer, 'Проверить статус');
  const report = page
    .getByTestId(/^B2B_ORDERED_DOCUMENTS_MAIN_SCREEN\.[\w-]+$/)
    .filter({hasText: /Январь-Июнь/});
  await report.getByText('КПП 001245001').waitFor();
  await report.getByText('Заявка принята').waitFor();
  if ((await report.count()) !== 1) throw new Error('The report was ordered twice, or not at all');

  await service.moveClock(3);
  await press(customer, 'Закрыть');
  await press(customer, 'Документы и акты');
  await press(customer, 'Заказанные документы');
  await report.getByText('Готово').waitFor();
  await service.unreachable('GET /b2b/companies/*/document_requests/*/file');
  const save = () => report.getByRole('button', {name: 'Скачать'}).click();
  await save();
  await see(/Не.удалось загрузить файл/);
  await service.clearFaults();
  const name = await download(customer, save);
  if (!/^Акт сверки Январь-Июнь \d{4}\.pdf$/.test(name))
    throw new Error(`The downloaded file has the wrong name: ${name}`);
  await see('Файл сохранён в папке «Загрузки»');
});

journey(
  'a customer connects a branch to document exchange, with one request for each operator',
  async customer => {
    const {page, see, service} = customer;
    await chooseCompany(customer, 'ООО «Ровный горизонт»');
    await press(customer, 'Статус ЭДО');
    await press(customer, 'Подробнее');
    await press(customer, 'Добавить оператора');
    await press(customer, /^Юридический адрес/);
    await page.getByRole('searchbox').fill('арск');
    await page.getByRole('radio', {name: /Арск/}).click();
    await press(customer, /^Оператор ЭДО/);
    await page.getByRole('radio', {name: 'Бумаголёт'}).click();

    await service.loseResponse('POST /b2b/edm/connections');
    await press(customer, 'Подключить ЭДО');
    // The request has arrived, although its response was lost.
    await see(/Заявка на.подключение/);
    await service.clearFaults();
    await press(customer, 'Хорошо');
    await press(customer, 'Назад');
    await see('Заявка отправлена оператору');

    await service.moveClock(25 * 60);
    await press(customer, 'Закрыть');
    await press(customer, 'Статус ЭДО');
    await press(customer, /Арск.*ЭДО подключён/);
    await see('Бумаголёт');
  },
);

journey(
  'a customer finds the invoice of a company on the screen of the order',
  async customer => {
    const {page, open, see, service} = customer;
    await service.setClock('12:00');
    await chooseCompany(customer, 'ООО «Ровный горизонт»');
    await open('/retailer/3');
    const addButton = page
      .getByRole('button', {name: /^Добавить .+: Томаты на ветке$/})
      .filter({visible: true});
    for (let i = 0; i < 8; i++) await addButton.first().click();
    await open('/cart');
    await press(customer, /К оформлению/);
    await press(customer, 'Заказать');
    await see('Приняли заказ');
    await see(/Документы появятся здесь/);
    await service.moveClock(2);
    await page.reload();
    const name = await download(customer, () => page.getByRole('button', {name: /^Счёт на.оплату$/}).click());
    if (!/^Счёт на оплату, заказ C\d+\.pdf$/.test(name))
      throw new Error(`The downloaded file has the wrong name: ${name}`);
  },
  {hasReducedMotion: true},
);
