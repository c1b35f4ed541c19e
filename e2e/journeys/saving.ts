import type {Locator} from 'playwright-core';
import {customers} from '../../service/world/customers';
import {journey} from '../journey';
import {choosePlace} from '../parcel-route';
import {signInWithCart} from '../sign-in';

journey('a form can’t be changed while it is being saved', async traveller => {
  const {page, service, open, see, button, allowErrors} = traveller;
  allowErrors(/Failed to load resource/);
  /** Delays the next request to this URL until the returned function is called. */
  const hold = async (address: RegExp) => {
    let letGo = () => {};
    const end = new Promise<void>(resolve => {
      letGo = resolve;
    });
    await page.route(address, route => end.then(() => route.continue()), {times: 1});
    return letGo;
  };
  const typeInVain = async (field: Locator) => {
    const before = await field.inputValue();
    await field.press('End');
    await page.keyboard.type('6');
    if ((await field.inputValue()) !== before)
      throw new Error(`${await field.inputValue()} isn't on its way`);
  };

  await signInWithCart(traveller);
  await page.getByText('Мои адреса').click();
  const edit = page.getByRole('button', {name: 'Изменить адрес улица Баумана, 36'});
  const flat = page.getByLabel('Квартира');
  await edit.click();
  await flat.fill('15');
  const saveAddress = await hold(/\/account\/addresses\/[^/]+$/);
  await button('Сохранить').click();
  await typeInVain(flat);
  saveAddress();
  await flat.waitFor({state: 'hidden'});
  await edit.click();
  if ((await flat.inputValue()) !== '15') throw new Error('The courier goes elsewhere');

  // The order is paid with the card that is shown.
  await service.setClock('12:00');
  await open('/daas_main');
  await choosePlace(traveller, 'to', /проспект Ямашева,? 46(?!к)/, 'Ямашева 46');
  await see(/^\d+\s₽$/);
  await button('К\u00a0оформлению').click();
  await page.getByTestId('ParcelPhone-to').fill(customers.payer.phone);
  await button('Далее').click();
  const card = (name: RegExp, checked?: boolean) => page.getByRole('radio', {name, checked});
  await card(/4410/).click();
  const callCourier = await hold(/\/daas\/claims$/);
  await button('Вызвать курьера').click();
  await card(/5536/).click();
  await card(/4410/, true).waitFor();
  callCourier();
  await see('Заказ принят');
});

journey('a customer who leaves a page with unsaved changes is asked first', async traveller => {
  const {page, open, see} = traveller;
  const answer = async (name: string) => {
    await page.getByRole('alertdialog').getByRole('button', {name}).click();
    await page.getByRole('alertdialog').waitFor({state: 'hidden'});
  };
  await signInWithCart(traveller);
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
    await answer('Остаться');
    if ((await field.inputValue()) !== 'Аня') throw new Error('What was written is lost');
  }
  await page.goBack();
  await answer('Уйти');
  await field.waitFor({state: 'hidden'});
  await see('Анна С.');
  // Without changes there is no question.
  await page.getByText('Анна С.').click();
  await field.waitFor();
  await page.goBack();
  await field.waitFor({state: 'hidden'});
});
