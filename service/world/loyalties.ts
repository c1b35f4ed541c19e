import {type Account, accountIdOf} from '../accounts';
import {allCustomers} from './customers';

/** How somebody stands in the bonus programme. Whoever joins needs the bank's id. */
export const membershipOf = ({id, olvaIdSub}: Account) => {
  const member = allCustomers.find(customer => accountIdOf(customer) === id);
  if (member?.bonuses !== undefined) return {status: 'registered', balance: member.bonuses};
  return {status: olvaIdSub === null ? 'no_olva_id' : 'not_registered', balance: null};
};

/** What a shop tells of its own card, before the customer has it. */
interface ShopCard {
  slug: string;
  title: string;
  description: string;
  picture: string;
  /** The rest of the sentence leads to the rules. */
  rules: string;
}

const shopCards: readonly ShopCard[] = [
  {
    slug: 'bodry-barsuk',
    title: 'Карта «Бодрого барсука» теперь здесь',
    description: 'Добавьте её, и скидки магазина сработают в каждом заказе',
    picture: '🦡',
    rules: 'правилами программы',
  },
  {
    slug: 'myata-i-romashka',
    title: 'Копите баллы аптеки',
    description: 'Добавьте карту «Мяты и ромашки»: за каждый заказ вернётся до 3% баллами',
    picture: '🌿',
    rules: 'правилами аптеки',
  },
];

export const findShopCard = (slug: string): ShopCard | undefined =>
  shopCards.find(card => card.slug === slug);
