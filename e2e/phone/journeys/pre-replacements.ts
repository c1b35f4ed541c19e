import {customers} from '../../../service/world/customers';
import {signInByPhone} from '../../customer';
import {journey} from '../journey';

journey('a customer chooses a replacement in case a product runs out', async customer => {
  const {service, start, tap, see, gone} = customer;
  await service.setClock('12:00');
  await service.setFlags({postordering_forced_risk_bottom_sheet: '1'});
  await start({link: 'lumeco://profile'});
  await signInByPhone(customer, customers.planner.phone);
  await tap('История заказов');
  await tap('Приняли заказ');
  await tap('Выбрать замену');
  await tap('Выбрать предзамену: Пюре фруктовое из персиков «Мамин помощник», 200 г');
  await tap('Выбрать на замену: Пюре фруктовое из груш «Мамин помощник»');
  await see('Если закончится, привезём: Пюре фруктовое из груш «Мамин помощник»');
  await tap('Вернуться к заказу');
  await see('Если закончится, заменим на это');

  // The customer lets the store choose after all.
  await tap('Пюре фруктовое из груш «Мамин помощник» - товар, на который заменили');
  await tap('Убрать предзамену');
  await gone('Если закончится, заменим на это');
});
