import {journey} from '../journey';
import {signIn} from '../sign-in';

journey('a customer signs in, changes the name, comes back and signs out', async traveller => {
  const {page, see} = traveller;
  await signIn(traveller);
  await see('+7 916 123-45-67');

  await page.getByText('Анна С.').click();
  await page.getByLabel('Имя').fill('Аня');
  await page.getByLabel('Фамилия').fill('Морозова');
  await page.getByText('Сохранить').click();
  await see('Аня М.');
  await page.reload();
  await see('Аня М.');

  await page.getByText('Выйти').click();
  await see('Вы уверены, что хотите выйти из аккаунта?');
  await page.getByRole('alertdialog').getByText('Выйти', {exact: true}).click();
  await see('Войти');
  await page.reload();
  await see('Войти');
});

journey('what was typed into the profile outlives a failure of the service', async traveller => {
  const {page, service, see, allowErrors} = traveller;
  allowErrors(/Failed to load resource/);
  await signIn(traveller);
  await page.getByText('Анна С.').click();
  await page.getByLabel('Имя').fill('Аня');
  await page.getByLabel('Email').fill('anya');
  await page.getByText('Сохранить').click();
  await see('Email написан неверно');
  await page.getByLabel('Email').fill('anya@example.ru');

  await service.fail('PUT /profile', 500, undefined, {times: 1});
  await page.getByText('Сохранить').click();
  await see('Что-то сломалось');
  await page.getByText('Сохранить').click();
  await see('Аня С.');
  const [, saved] = await service.requests('PUT /profile');
  const {user} = saved!.body as {user: Record<string, string>};
  if (user.email !== 'anya@example.ru' || user.last_name !== 'Соколова')
    throw new Error(`Saved ${JSON.stringify(user)}`);
});
