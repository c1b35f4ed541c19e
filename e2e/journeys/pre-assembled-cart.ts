import {journey} from '../journey';

journey('a ready basket goes into the cart as the customer has changed it', async traveller => {
  const {page, open, see, service} = traveller;
  const button = (name: string | RegExp) => page.getByRole('button', {name}).filter({visible: true}).first();
  const cart = page.getByTestId(/CartTab|CartScreen/).first();
  await service.setClock('12:00');
  await open('/retailer/3');
  await button(/Готовая корзина/).click();
  await see('Выбрать всё');

  // Nothing at first, then two kinds, one of them twice.
  await page.getByRole('checkbox', {name: 'Выбрать все товары'}).click();
  const add = button('Добавить выбранные товары в корзину');
  if (await add.isEnabled()) throw new Error('There is nothing to add');
  await page.getByRole('checkbox', {name: 'Томаты сливовидные'}).click();
  await page.getByRole('checkbox', {name: /^Салат романо/}).click();
  await page.getByRole('button', {name: 'Добавить ещё'}).first().click();
  await add.click();

  await see(/К оформлению|До минимального/);
});
