import {getIncompleteGroups} from '@lmco/fmodule-product-screen';
import type {ProductContextValue} from '@lmco/fmodule-product-screen/views';
import {getPriceButtonData} from '@lmco/smodule-product-card';
import type {Product} from '@lmco/smodule-products';
import {getProductDescription, getShownImages} from '@lmco/smodule-products';
import {formatPrice} from '@lmco/utils-formatters';
import type {State} from './state';
import {getChosenDish} from './state';

const splitPrice = (price: number) => {
  const {rouble, penny} = formatPrice(price, false);
  return {roubles: rouble, pennies: penny.slice(1)};
};

const extractWeight = (text: string): string => text.replace(/\s/g, ' ').split(', ').at(-1) ?? '';

/**
 * If the dish has portions, the name of each contains its weight: "Большая, 650 г". One of them has the
 * weight of the dish itself, which is how the group is found.
 */
const getWeight = ({humanVolume, options}: Product): string => {
  const own = extractWeight(humanVolume);
  const portions = options.find(({items}) => own && items.some(({name}) => extractWeight(name) === own));
  const chosen = portions?.items.find(({selected}) => selected);
  return chosen ? extractWeight(chosen.name) : humanVolume;
};

/** What the screen shows of the dish, or `undefined` while nothing is known about it. */
export const selectDish = (state: State, isAgeConfirmed: boolean): ProductContextValue | undefined => {
  const dish = getChosenDish(state);
  if (!dish) return undefined;
  const {packs} = state;
  const {price, oldPrice, total} = getPriceButtonData(dish, packs);
  const {description, ingredients, nutrition, details} = getProductDescription(dish);
  // A group that had only extras is empty now.
  const options = state.options.filter(({items}) => items.length > 0);
  const missing = getIncompleteGroups(dish.options);
  return {
    product: dish,
    name: dish.name,
    isActive: dish.active,
    images: getShownImages(dish, isAgeConfirmed),
    weight: getWeight(dish),
    description,
    ingredients,
    information: details,
    showDescriptionBlock: Boolean(description || ingredients),
    isDescriptionLoading: state.type === 'LOADING' && !description && !ingredients,
    hasNutrition: nutrition.length > 0,
    nutrition,
    defaultNutritionName: '',
    nutritionTabState: '',
    options,
    isOptionsLoading: false,
    needValidateOptions: state.missingChoiceRequests > 0,
    missingChoiceRequests: state.missingChoiceRequests,
    notSelectedRequiredOptions: missing,
    firstRequiredOptionIndex: options.findIndex(({id}) => id === missing[0]?.id),
    packs,
    packsInCart: packs,
    canBeZero: true,
    formattedPrice: {
      hasDiscount: oldPrice !== undefined,
      originalPrice: splitPrice(oldPrice ?? price),
      price: splitPrice(price),
      totalPrice: splitPrice(total),
    },
    isShowShareButton: false,
    isShowLoader: false,
    isOlvaDisabled: false,
    isProductCardRedesignEnabled: true,
  };
};
