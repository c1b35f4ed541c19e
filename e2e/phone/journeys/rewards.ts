import {customers} from '../../../service/world/customers';
import {signInByPhone} from '../../customer';
import {journey} from '../journey';

journey('a customer sees their rewards, and opens and closes a game', async customer => {
  const {start, tap, see, gone, service} = customer;
  await start({link: 'lumeco://profile'});
  await signInByPhone(customer, customers.regular.phone);
  await see('Корона ждёт вас');
  await see('Розыгрыш месяца');
  await tap('Игра');
  await tap('Закрыть игру');
  await see('История заказов');
  if ((await service.requests('GET /games/*')).length !== 1)
    throw new Error('The game must be requested exactly once');

  await tap('Пригласите друга');
  await see('Промокод для друга');
  await tap('Назад');
  await gone('Промокод для друга');
});
