import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {GoodsCard, GoodsCardSkeleton} from '@lmco/smodule-product-card/views';
import type {Product} from '@lmco/smodule-products';
import {type ReactNode, useState} from 'react';
import {View} from 'react-native';
import {goods} from '../goods';

/** An interactive card. Its state is kept here, as a list would do. */
const Card = ({product, packs: first = 0}: {readonly product: Product; readonly packs?: number}) => {
  const [packs, setPacks] = useState(first);
  const [isFavorite, setFavorite] = useState(first > 0);
  return (
    <GoodsCard
      product={product}
      packs={packs}
      isFavorite={isFavorite}
      onPress={() => {}}
      onPlusPress={() => setPacks(packs + 1)}
      onMinusPress={() => setPacks(packs - 1)}
      onFavoritePress={() => setFavorite(!isFavorite)}
    />
  );
};

const Cell = ({title, children}: {readonly title: string; readonly children: ReactNode}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.cell}>
      <Typography.BodyXsBold style={styles.title} numberOfLines={1}>
        {title}
      </Typography.BodyXsBold>
      {children}
    </View>
  );
};

const cards: readonly (readonly [title: string, product: Product, packs?: number])[] = [
  ['Обычная', goods.plain],
  ['Со скидкой', goods.cheaper],
  ['В корзине', goods.weighed, 2],
  ['Крупная цена', goods.dear],
  ['Закончился', goods.soldOut],
  ['18+, возраст неизвестен', goods.adult],
  ['Скидка, пока есть', goods.fewLeft],
  ['Она же в корзине', goods.fewLeft, 3],
  ['Закончился, но в корзине', goods.soldOut, 1],
  ['Без фото', goods.noPhoto],
];

const GoodsCards = () => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.grid}>
      {cards.map(([title, product, packs]) => (
        <Cell key={title} title={title}>
          <Card product={product} packs={packs} />
        </Cell>
      ))}
      <Cell title="Загрузка">
        <GoodsCardSkeleton />
      </Cell>
    </View>
  );
};

const stylesheet = createStyleSheet(({components, paddings, colors}, {screen}) => ({
  grid: {...components.row, flexWrap: 'wrap', gap: paddings.x4},
  cell: {width: (screen.width - 24) / 2, gap: paddings.x2},
  title: {paddingLeft: paddings.x4, color: colors.text.textSecondary},
}));

export default GoodsCards;
