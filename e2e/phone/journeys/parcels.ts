import {customers} from '../../../service/world/customers';
import {journey} from '../journey';

journey(
  'a link starts the app at a parcel, whose doors are described above the keyboard',
  async traveller => {
    const {service, start} = traveller;
    await service.setClock('12:00');
    const {tap, see, fill} = await start({link: 'lumeco://daas_main'});
    await tap(/^Куда: /);
    await fill('Улица и\u00a0дом', 'Ямашева 46');
    await tap(/проспект Ямашева,? 46(?!к)/);
    await tap('Доставить сюда');
    await tap(/^К.оформлению$/);
    await see('Детали заказа');
    await fill('Телефон', customers.payer.phone);
    await tap('Далее');
    await see(/Когда забрать/);
  },
);
