import {signInByPhone} from '../../customer';
import {journey} from '../journey';

journey('a customer reviews a product, and reads reviews of a restaurant', async customer => {
  const {service, start, see, gone, tap, fill, answerDialog} = customer;
  await service.setClock('12:00');
  const {device} = await start();
  await tap('Профиль');
  await signInByPhone(customer);
  const phone = await start({storage: device.storage, link: 'lumeco://retailer/1/product/10111029'});
  await phone.tap(/отзыв/);
  await see('Как вам этот товар?');
  await tap('4 звезды из 5');
  await fill('Что понравилось, а\u00a0что нет?', 'Густой и не кислый');
  await tap('Отправить');
  await see('Ваш отзыв');
  await see('Густой и не кислый');
  await tap('Удалить');
  await answerDialog('Удалить');
  await gone('Ваш отзыв');

  const again = await start({storage: device.storage, link: 'lumeco://retailer/12'});
  await again.tap(/Читать отзывы$/);
  await see('Спасибо повару!');
});
