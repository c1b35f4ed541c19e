import type {Locator} from 'playwright-core';
import {customers} from '../../service/world/customers';
import {journey} from '../journey';
import {holdRequests} from '../page-helpers';
import {chooseParcelAddress} from '../parcel-route';
import {openProfileWithCart} from '../sign-in';

journey('a form can’t be changed while it is being saved', async customer => {
  const {page, service, open, see, button, allowErrors} = customer;
  allowErrors(/Failed to load resource/);
  const expectLocked = async (field: Locator) => {
    const before = await field.inputValue();
    await field.press('End');
    await page.keyboard.type('6');
    if ((await field.inputValue()) !== before)
      throw new Error(`The field changed while it was being saved, to: ${await field.inputValue()}`);
  };

  await openProfileWithCart(customer);
  await page.getByText('Мои адреса').click();
  const edit = page.getByRole('button', {name: 'Изменить адрес улица Баумана, 36'});
  const flat = page.getByLabel('Квартира');
  await edit.click();
  await flat.fill('15');
  const saveAddress = await holdRequests(page, /\/account\/addresses\/[^/]+$/);
  await button('Сохранить').click();
  await expectLocked(flat);
  saveAddress();
  await flat.waitFor({state: 'hidden'});
  await edit.click();
  if ((await flat.inputValue()) !== '15') throw new Error('The address was saved with another flat');

  // The order is paid with the card that is shown.
  await service.setClock('12:00');
  await open('/daas_main');
  await chooseParcelAddress(customer, 'to', /проспект Ямашева,? 46(?!к)/, 'Ямашева 46');
  await see(/^\d+\s₽$/);
  await button('К\u00a0оформлению').click();
  await page.getByTestId('ParcelPhone-to').fill(customers.payer.phone);
  await button('Далее').click();
  const card = (name: RegExp, checked?: boolean) => page.getByRole('radio', {name, checked});
  await card(/4410/).click();
  const callCourier = await holdRequests(page, /\/daas\/claims$/);
  await button('Вызвать курьера').click();
  await card(/5536/).click();
  await card(/4410/, true).waitFor();
  callCourier();
  await see('Заказ принят');
});

journey(
  'a customer who leaves a page with unsaved changes is asked first',
  async customer => {
    const {page, open, see} = customer;
    const answerDialog = async (name: string) => {
      await page.getByRole('alertdialog').getByRole('button', {name}).click();
      await page.getByRole('alertdialog').waitFor({state: 'hidden'});
    };
    await openProfileWithCart(customer);
    await open('/');
    await page.getByRole('button', {name: 'Профиль'}).click();
    await page.getByText('Анна С.').click();
    const field = page.getByLabel('Имя');
    await field.fill('Аня');
    for (const leave of [
      () => page.goBack(),
      () => page.evaluate(() => window.history.go(-2)),
      () => page.getByRole('button', {name: 'Закрыть', exact: true}).click(),
    ]) {
      await leave();
      await answerDialog('Остаться');
      if ((await field.inputValue()) !== 'Аня')
        throw new Error('The text that was typed into the form is lost');
    }
    await page.goBack();
    await answerDialog('Уйти');
    await field.waitFor({state: 'hidden'});
    await see('Анна С.');
    // Without changes there is no question.
    await page.getByText('Анна С.').click();
    await field.waitFor();
    await page.goBack();
    await field.waitFor({state: 'hidden'});
  },
  {hasReducedMotion: true},
);
