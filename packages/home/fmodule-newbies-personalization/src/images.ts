import adult from '../assets/adult.webp';
import alcohol from '../assets/alcohol.webp';
import autoGoods from '../assets/auto-goods.webp';
import chancellery from '../assets/chancellery.webp';
import chemicals from '../assets/chemicals.webp';
import clothes from '../assets/clothes.webp';
import cosmetics from '../assets/cosmetics.webp';
import digitalGoods from '../assets/digital-goods.webp';
import electronics from '../assets/electronics.webp';
import flowers from '../assets/flowers.webp';
import forHome from '../assets/for-home.webp';
import forKids from '../assets/for-kids.webp';
import garden from '../assets/garden.webp';
import grocery from '../assets/grocery.webp';
import hobby from '../assets/hobby.webp';
import jewelry from '../assets/jewelry.webp';
import pharmacy from '../assets/pharmacy.webp';
import rte from '../assets/rte.webp';
import sport from '../assets/sport.webp';
import zoo from '../assets/zoo.webp';
import type {CategorySlug} from './categories';

export const IMAGES = {
  grocery_survey: grocery,
  rte_survey: rte,
  pharmacy_survey: pharmacy,
  alcohol_survey: alcohol,
  electronics_survey: electronics,
  zoo_survey: zoo,
  cosmetics_survey: cosmetics,
  for_kids_survey: forKids,
  flowers_survey: flowers,
  chancellery_survey: chancellery,
  adult_survey: adult,
  for_home_survey: forHome,
  hobby_survey: hobby,
  chemicals_survey: chemicals,
  clothes_survey: clothes,
  jewelry_survey: jewelry,
  auto_goods_survey: autoGoods,
  sport_survey: sport,
  garden_survey: garden,
  digital_goods_survey: digitalGoods,
} satisfies Readonly<Record<CategorySlug, unknown>>;
