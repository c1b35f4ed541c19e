import type {Ground, Picture} from '../pictures';

/**
 * The format of the product tables. One kind stands for all its varieties, makers and sizes, so that a few
 * lines describe a whole shelf.
 */
export interface Department {
  id: number;
  name: string;
  picture: string;
  /** Brands, without their quotation marks "«»". Kinds use these unless they name others. */
  makers: readonly string[];
  categories: readonly Category[];
  /** Only for very long menus: the customer first chooses one of these. */
  mainCategories?: readonly MainCategory[];
}

export interface MainCategory {
  name: string;
  picture: string;
  /** Names of the categories that it contains. */
  sections: readonly string[];
}

/** Default values for all kinds of the category. */
export interface Category extends Partial<Shared> {
  name: string;
  kinds: readonly Kind[];
}

interface Shared {
  /** Emoji of the product, optionally with a small one beside it: "🥣🍓". */
  picture: string;
  ground: Ground;
  /** Protein, fat and carbohydrates per 100 g. */
  facts: Facts;
  /** Shelf life, as in "10 дней". */
  keeps: string;
  storage: string;
  countries: readonly string[];
  restriction: Restriction;
  makers: readonly string[];
  /** Weight of one piece in grams, if the size is a number of pieces. */
  grams: number;
}

export type Facts = readonly [protein: number, fat: number, carbohydrates: number];

/** Why some customers can't buy it. `adult` is for products over 18 that are neither alcohol nor tobacco. */
export type Restriction = 'alcohol' | 'tobacco' | 'energy' | 'adult' | 'prescription';

/** The variety as it appears in the name, its small emoji, and the ingredient that it adds. */
export type Sort = string | readonly [name: string, picture: string, ingredient?: string];

export interface Kind extends Partial<Omit<Shared, 'makers'>> {
  name: string;
  /**
   * Varieties follow the name: "Молоко 3,2% «Три ведра»". Words that don't continue it begin with a comma:
   * "Хлеб бородинский, нарезка «Печка»".
   */
  sorts?: readonly Sort[];
  /** The number of makers, or their names. 0 for products without a brand. */
  makers?: number | readonly string[];
  /** Sizes as shown to customers: "930 мл", "10 шт". */
  sizes: readonly string[];
  /** Sold by weight. The size is then the smallest step. */
  weighed?: boolean;
  /** Price of the first size, in roubles. */
  price: number;
  about: string;
  /** Ingredients. "*" is replaced with the ingredient of the variety. */
  made?: string;
  /** Dosage of a medicine. */
  dose?: string;
  options?: readonly Choice[];
}

/** A group of options for a dish. */
export interface Choice {
  title: string;
  /** The minimum and maximum number of options. `null` means no maximum. */
  min: number;
  max: number | null;
  items: readonly {name: string; price: number; picture?: string}[];
  /** Extras are added to the dish, and are all shown in one group. */
  areExtras?: boolean;
  /** Whether the first option is selected by default. */
  hasUsual?: boolean;
}

export type Unit = 'g' | 'kg' | 'ml' | 'l' | 'items' | 'tablets' | 'capsule' | 'meters';

export interface Size {
  /** As shown to customers, with its unit. */
  text: string;
  amount: number;
  unit: Unit;
}

export interface GoodsOption {
  id: string;
  title: string;
  min: number;
  max: number | null;
  items: readonly {
    sku: string;
    name: string;
    price: number;
    picture: Picture | null;
    isExtra: boolean;
    /** Whether it is selected by default. */
    isUsual: boolean;
  }[];
}

/** A product in one size. It is the same in all stores. */
export interface Goods {
  id: number;
  /** The id as text. Favourites, reviews and badges refer to the product by it. */
  sku: string;
  name: string;
  maker: string | null;
  departmentId: number;
  categoryId: number;
  /** The same for all sizes of a product. */
  family: string;
  /** The same for all varieties of a product by the same maker. */
  line: string;
  /** The variety, as in the tables: "сухое", "3,2%". */
  sort: string;
  picture: Picture;
  sale: 'piece' | 'pack' | 'weight';
  size: Size;
  /** Weight of one pack, for the limits of carts and couriers. */
  grams: number;
  pieces: number;
  /** In kopecks. Prices in stores vary around it. */
  price: number;
  about: string;
  ingredients: string | null;
  facts: Facts | null;
  keeps: string | null;
  storage: string | null;
  country: string;
  dose: string | null;
  restriction: Restriction | null;
  options: readonly GoodsOption[];
}
