import {MAIN_PAGE} from '../home';
import {journey} from '../journey';
import {haveSignedIn} from '../sign-in';

journey('the main page leads to the customer’s own things and follows the address', async traveller => {
  const {page, open, see} = traveller;
  const press = (text: string) => page.getByText(text).filter({visible: true}).first().click();
  const address = (place: string) => page.getByRole('button', {name: `Изменить адрес: ${place}`});

  await open();
  await address('улица Баумана, 36').waitFor();
  // Guests have no orders or favourites to go to.
  if (await page.getByTestId('Widgets').isVisible()) throw new Error('A guest sees the shortcuts');
  await page.getByRole('button', {name: 'Профиль'}).click();
  await see('Войти');

  await haveSignedIn(traveller);
  await open();
  await press('Заказы');
  await see('История заказов');
  await page.goBack();
  // Nobody has chosen a shop: the pages' own arrows lead back here, too.
  const goBack = () =>
    page
      .getByRole('button', {name: /^(Назад|Вернуться на предыдущий экран)$/})
      .filter({visible: true})
      .last()
      .click();
  for (const [shortcut, seen] of [
    ['Любимое', 'Понравилось'],
    ['Выгода', 'Ваши промокоды'],
  ] as const) {
    await press(shortcut);
    await see(seen);
    await goBack();
    await see(MAIN_PAGE);
  }

  await address('улица Баумана, 36').click();
  await page.getByRole('radio', {name: 'проспект Победы, 91'}).click();
  await address('проспект Победы, 91').waitFor();
});
