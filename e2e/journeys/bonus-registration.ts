import {customers} from '../../service/world/customers';
import {enterPhoneAndCode} from '../customer';
import {type BrowserCustomer, journey} from '../journey';
import {openProfileSignedIn, toSharedCustomer} from '../sign-in';

const joinButton = ({page}: BrowserCustomer) =>
  page.getByText('Начать копить').filter({visible: true}).first();

/** Elements of the form. */
const formOf = ({page}: BrowserCustomer) => {
  const form = page.getByTestId('OlvaLoyaltyRegistration').filter({visible: true});
  return {
    terms: form.getByRole('checkbox', {name: /Соглашаюсь/}),
    join: form.getByRole('button', {name: 'Начать копить'}),
    close: form.getByRole('button', {name: 'Закрыть'}),
  };
};

journey(
  'a customer links the bank’s id, joins the programme, and gets bonuses for a current order',
  async customer => {
    const {page, see} = customer;
    const {terms, join} = formOf(customer);
    await openProfileSignedIn(customer, customers.planner.phone);
    await joinButton(customer).click();
    await page.getByRole('button', {name: 'Привязать Olva ID'}).click();
    await page.getByText('Игорь Лапин').click();
    await page.getByText('Разрешить').click();
    // The bank has another phone number for the customer, and the app says so.
    await page.getByRole('button', {name: 'Супер'}).click();

    // Reading the terms doesn't close the form.
    const [document] = await Promise.all([
      page.context().waitForEvent('page'),
      page.getByText('обработкой данных').click(),
    ]);
    await document.close();
    await terms.click();
    await join.click();
    await see('Теперь за заказы приходят бонусы');
    await page.getByTestId('OlvaLoyaltyBalance').waitFor();
    await see(/^Придут /);
  },
);

journey(
  'a guest opens the form after signing in, and reads the reason if they are refused',
  async customer => {
    const {page, open, see, service, allowErrors} = customer;
    allowErrors(/Failed to load resource/);
    const {terms, join, close} = formOf(customer);
    await open('/loyalty_balance_modal');
    await enterPhoneAndCode(toSharedCustomer(customer), customers.unwanted.phone);
    await terms.click();
    await join.click();
    await see(/Банк пока не подтвердил участие/);
    await join.click();
    await close.click();
    await close.waitFor({state: 'hidden'});
    const attempts = await service.requests('POST /loyalties/olva_loyalty/registration');
    if (attempts.length !== 2) throw new Error(`The form was sent ${attempts.length} times instead of twice`);
    if (await page.getByTestId('OlvaLoyaltyBalance').isVisible())
      throw new Error('The bonus balance is shown, although the registration was refused');
  },
);
