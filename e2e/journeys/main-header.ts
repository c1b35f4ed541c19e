import {MAIN_PAGE_TEXT} from '../home';
import {journey} from '../journey';
import {prepareSession} from '../sign-in';

journey(
  'a customer opens their own screens from the main page, which follows a new address',
  async customer => {
    const {page, open, see} = customer;
    const press = (text: string) => page.getByText(text).filter({visible: true}).first().click();
    const address = (place: string) => page.getByRole('button', {name: `Изменить адрес: ${place}`});

    await open();
    await address('улица Баумана, 36').waitFor();
    // Guests have no orders or favourites to open.
    if (await page.getByTestId('Widgets').isVisible())
      throw new Error('A guest sees the shortcuts, which are only for customers');
    await page.getByRole('button', {name: 'Профиль'}).click();
    await see('Войти');

    await prepareSession(customer);
    await open();
    await press('Заказы');
    await see('История заказов');
    await page.goBack();
    // No store is chosen, so the back buttons of these screens return to the main page too.
    const goBack = () =>
      page
        .getByRole('button', {name: /^(Назад|Вернуться на предыдущий экран)$/})
        .filter({visible: true})
        .last()
        .click();
    for (const [shortcut, expectedText] of [
      ['Любимое', 'Понравилось'],
      ['Выгода', 'Ваши промокоды'],
    ] as const) {
      await press(shortcut);
      await see(expectedText);
      await goBack();
      await see(MAIN_PAGE_TEXT);
    }

    await address('улица Баумана, 36').click();
    await page.getByRole('radio', {name: 'проспект Победы, 91'}).click();
    await address('проспект Победы, 91').waitFor();
  },
  {hasReducedMotion: true},
);
