import type {Ground, Picture} from '../pictures';

/**
 * How goods are written down. A kind stands for all its sorts, makers and sizes, so a shelf of forty is a few lines.
 */
export interface Department {
  id: number;
  name: string;
  picture: string;
  /** Names that go into "«»"; kinds take theirs from here. */
  makers: readonly string[];
  categories: readonly Category[];
  /** Of a menu so long that the customer first chooses among these. */
  mainCategories?: readonly MainCategory[];
}

export interface MainCategory {
  name: string;
  picture: string;
  /** Names of the categories in it. */
  sections: readonly string[];
}

/** What a kind doesn't say itself, its category says. */
export interface Category extends Partial<Shared> {
  name: string;
  kinds: readonly Kind[];
}

interface Shared {
  /** The thing itself, then perhaps a small one beside it: "🥣🍓". */
  picture: string;
  ground: Ground;
  /** Protein, fat and carbohydrates in 100 g. */
  facts: Facts;
  /** How long it keeps: "10 дней". */
  keeps: string;
  storage: string;
  countries: readonly string[];
  restriction: Restriction;
  makers: readonly string[];
  /** Grams of one piece, where the size counts pieces. */
  grams: number;
}

export type Facts = readonly [protein: number, fat: number, carbohydrates: number];

/** Why not everybody may buy it; `adult` is for what is neither of the others. */
export type Restriction = 'alcohol' | 'tobacco' | 'energy' | 'adult' | 'prescription';

/** The words as they stand in the name, the small picture, and what it adds to the ingredients. */
export type Sort = string | readonly [name: string, picture: string, ingredient?: string];

export interface Kind extends Partial<Omit<Shared, 'makers'>> {
  name: string;
  /**
   * Sorts follow the name; those that begin with a digit or a comma follow the maker: "Молоко «Три ведра» 3,2%".
   */
  sorts?: readonly Sort[];
  /** How many makers have it, or which ones; 0 for goods without a name on them. */
  makers?: number | readonly string[];
  /** As on the shelf: "930 мл", "10 шт". */
  sizes: readonly string[];
  /** Sold by weight: the size is one step. */
  weighed?: boolean;
  /** Roubles for the first size. */
  price: number;
  about: string;
  /** Ingredients; "*" is where the sort's own one goes. */
  made?: string;
  /** A medicine's way of taking it. */
  dose?: string;
  options?: readonly Choice[];
}

/** Something that the customer chooses with a dish. */
export interface Choice {
  title: string;
  /** Fewest and most; no most means any number. */
  min: number;
  max: number | null;
  items: readonly {name: string; price: number; picture?: string}[];
  /** They come on top of the dish, and are shown with those of its other groups. */
  areExtras?: boolean;
  /** Most customers want the first one, so it is chosen from the start. */
  hasUsual?: boolean;
}

export type Unit = 'g' | 'kg' | 'ml' | 'l' | 'items' | 'tablets' | 'capsule' | 'meters';

export interface Size {
  /** As customers read it, with its unit. */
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
    /** Chosen from the start. */
    isUsual: boolean;
  }[];
}

/** One thing on the shelf, the same in every shop. */
export interface Goods {
  id: number;
  /** The id as text: favourites, reviews and badges know the thing by it. */
  sku: string;
  name: string;
  maker: string | null;
  departmentId: number;
  categoryId: number;
  /** The other sizes of the same thing have the same family. */
  family: string;
  /** The other sorts of the same thing, by the same maker, have the same line. */
  line: string;
  /** As the table has it: "сухое", "3,2%". */
  sort: string;
  picture: Picture;
  sale: 'piece' | 'pack' | 'weight';
  size: Size;
  /** Weight of one pack, for the cart's limit and the courier's back. */
  grams: number;
  pieces: number;
  /** Kopecks; shops ask something around it. */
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
