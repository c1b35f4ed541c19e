import {setTimeout as sleep} from 'node:timers/promises';
import {customers} from '../service/world/customers';
import {type Customer, signInByPhone} from './customer';

interface SharedJourney {
  name: string;
  /** Starts in the open app. */
  run: (customer: Customer) => Promise<void>;
  hasReducedMotion?: boolean;
}

/** These journeys run in the browser and on both phones. */
export const sharedJourneys: SharedJourney[] = [
  {
    name: 'a customer signs in, changes the name, comes back and signs out',
    run: async customer => {
      const {reopen, see, tap, fill, answerDialog, service} = customer;
      await tap('Профиль');
      await signInByPhone(customer);
      await see('+7 916 123-45-67');

      await tap('Анна С.');
      await fill('Имя', 'Аня');
      await fill('Фамилия', 'Морозова');
      await tap('Сохранить');
      await see('Аня М.');
      await reopen();
      await tap('Профиль');
      await see('Аня М.');

      await tap('Выйти');
      await answerDialog('Выйти');
      await see('Войти');
      // Nobody closes the app before it has ended the session.
      const getEnds = () => service.requests('DELETE /sessions/current');
      while (!(await getEnds()).some(({status}) => status)) await sleep(50);
      // The next customer of the phone must not see the address.
      await reopen();
      await see('Куда доставить?');
    },
  },
  {
    name: 'a customer deletes a bank card',
    run: async customer => {
      const {see, gone, tap, answerDialog} = customer;
      await tap('Профиль');
      await signInByPhone(customer, customers.payer.phone);
      await tap('Банковские карты');
      await see('•••• 4410');

      await tap('Удалить карту');
      await answerDialog('Удалить');
      await gone('•••• 4410');
      await see('•••• 1085');
    },
    hasReducedMotion: true,
  },
];
