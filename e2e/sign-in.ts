import type {Traveller} from './journey';

/** Customers of the service, by their phones. */
export const ANNA = '9161234567';

/** Signs in by way of the profile, which is open, and stays there. */
export const signInHere = async ({page, service, see}: Traveller, phone = ANNA) => {
  await page.getByText('Войти', {exact: true}).click();
  await page.getByText('Войти по номеру телефона').click();
  await page.getByLabel('Номер телефона').fill(phone);
  await page.getByText('Получить код').click();
  await see('Введите код из СМС');
  await page.keyboard.type(await service.lastSmsCode(phone));
  await page.getByText('Введите код из СМС').waitFor({state: 'detached'});
};

export const signIn = async (traveller: Traveller, phone?: string) => {
  await traveller.open('/profile');
  await signInHere(traveller, phone);
};
