import {EIllustrations, type PictureSource} from '@lmco/dsgn-sstm';
import {FlashList} from '@shopify/flash-list';
import {type ComponentType, useCallback, useState} from 'react';

export interface Product {
  id: number;
  name: string;
  volume: string;
  price: number;
  oldPrice?: number;
  /** "−20%" */
  discount?: string;
  picture: PictureSource;
}

const names = [
  'Молоко пастеризованное 3,2%',
  'Хлеб ржаной на закваске с семенами подсолнечника и льна',
  'Сыр полутвёрдый',
  'Помидоры черри сливовидные на ветке, выращенные в теплице под Калугой',
  'Кофе в зёрнах средней обжарки',
  'Йогурт питьевой с черникой без сахара',
  'Филе грудки цыплёнка-бройлера охлаждённое',
];
const volumes = ['930 мл', '400 г', '1 кг', '250 г', '10 шт'];
const pictures = [
  EIllustrations.IllustrationMCartGoods,
  EIllustrations.IllustrationNoImageGroceryCard,
  EIllustrations.IllustrationNoImageRTECard,
  EIllustrations.IllustrationRedesignZeroScreenFavoriteProducts,
];
const pick = <T,>(list: readonly T[], index: number) => list[index % list.length]!;

const products = Array.from({length: 2000}, (_, id): Product => {
  const price = 39 + ((id * 37) % 960) + (id % 3 === 0 ? 0.9 : 0);
  const isCheaper = id % 4 === 0;
  return {
    id,
    name: pick(names, id),
    volume: pick(volumes, id),
    price,
    oldPrice: isCheaper ? Math.round(price * 1.25) : undefined,
    discount: isCheaper ? '−20%' : undefined,
    picture: pick(pictures, id),
  };
});

export interface RowProps {
  product: Product;
  isLiked: boolean;
  count: number;
  onLike: (id: number) => void;
  onCount: (id: number, count: number) => void;
}

const getKey = ({id}: Product) => String(id);
/** Rows lend their views only to rows of the same build, so that none has to be added or taken away. */
const getType = ({discount}: Product) => (discount ? 'discount' : 'plain');

/** Two thousand products. What the customer does with a row is kept here: the rows' views are used again. */
export const ProductList = ({Row}: {Row: ComponentType<RowProps>}) => {
  const [liked, setLiked] = useState<ReadonlySet<number>>(new Set());
  const [counts, setCounts] = useState<ReadonlyMap<number, number>>(new Map());
  const like = useCallback(
    (id: number) =>
      setLiked(known => new Set(known.has(id) ? [...known].filter(other => other !== id) : [...known, id])),
    [],
  );
  const count = useCallback(
    (id: number, next: number) => setCounts(known => new Map([...known, [id, Math.max(0, next)]])),
    [],
  );
  return (
    <FlashList
      testID="products"
      data={products}
      keyExtractor={getKey}
      getItemType={getType}
      renderItem={({item}) => (
        <Row
          product={item}
          isLiked={liked.has(item.id)}
          count={counts.get(item.id) ?? 0}
          onLike={like}
          onCount={count}
        />
      )}
    />
  );
};
