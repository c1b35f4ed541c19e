import {customers} from '../../service/world/customers';
import {PAY_BUTTON} from '../customer';
import {journey} from '../journey';
import {prepareSession} from '../sign-in';

journey('a customer chooses the dishes of a business lunch and orders it', async customer => {
  const {page, open, see, button, service} = customer;
  const combo = page.getByTestId('ComboCustomizationScreen').filter({visible: true});

  await prepareSession(customer, customers.payer.phone);
  await open('/lunch');

  // The request for the menu fails.
  await service.unreachable('POST /business_lunch/dishes');
  await button('Изменить сет: Тётушка Лапша').click();
  await see('Что-то пошло не так');
  await service.clearFaults();
  await button('Обновить').click();

  // Removes the soup and changes the drink, which has options to choose.
  await button('Что сделать: Суп').click();
  await button('Удалить').click();
  await combo.getByRole('heading', {name: 'Суп'}).waitFor({state: 'detached'});
  await combo.getByRole('radio', {name: /^Чай молочный/}).click();
  const options = page.getByTestId('ComboOptionsScreen');
  await options.getByRole('button', {name: /^Подтвердить/}).click();
  await options.getByRole('radio', {name: 'Без сахара'}).click();
  await options.getByRole('button', {name: /^Подтвердить/}).click();
  await options.waitFor({state: 'detached'});
  await combo.getByRole('radio', {name: /^Чай молочный/, checked: true}).waitFor();
  await button(/^В корзину.*678/).waitFor();

  // Adds a second set, with a soup instead of the noodles.
  await button('Добавить что-то ещё').click();
  await button('Собрать ещё сет').click();
  await button('Второй сет: изменить состав').click();
  await button('Что сделать: Горячее').click();
  await button('Заменить на Суп').click();
  await button(/^Сохранить/).click();
  await combo.waitFor({state: 'detached'});

  // The server adds both sets, but the response is lost. Another press must not add them twice.
  await service.loseResponse('POST /carts/*/items/batch', {times: 1});
  await button(/^В корзину/).dblclick();
  await see('Сет не добавился');
  await button(/^В корзину/).click();
  await button(/^К оформлению/).waitFor();
  await see('Без сахара');
  const count = (text: string) => page.getByText(text, {exact: true}).filter({visible: true}).count();
  const counts = [await count('1 шт'), await count('2 шт')];
  if (counts.join() !== '2,1')
    throw new Error(
      `Expected one row with 2 packs (the tea) and two rows with 1 pack, but there are ${counts}`,
    );

  await button(/^К оформлению/).click();
  await see('Способ оплаты');
  await page.getByText('Карта •• 4410').click();
  await button(PAY_BUTTON).click();
  await see('Заказ оформлен');
});
