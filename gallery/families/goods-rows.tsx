import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {PricePill} from '@lmco/smodule-product-card/views';
import {type ComponentProps, useState} from 'react';
import {View} from 'react-native';
import {Section} from '../parts';

const Pill = ({packs: first = 0, ...props}: Partial<ComponentProps<typeof PricePill>>) => {
  const [packs, setPacks] = useState(first);
  return (
    <PricePill
      name="Клубника"
      price={189.9}
      {...props}
      packs={packs}
      quantityLabel={`${packs} шт`}
      total={(props.price ?? 189.9) * packs}
      onPlusPress={() => setPacks(packs + 1)}
      onMinusPress={() => setPacks(packs - 1)}
    />
  );
};

const GoodsRows = () => {
  const {styles} = useStyles(stylesheet);
  return (
    <Section title="Цена и кнопка: на карточке 163, на малой 100" isRow>
      {(
        [
          ['m', 163],
          ['s', 100],
        ] as const
      ).map(([size, width]) => (
        <View key={size} style={[styles.pills, {width}]}>
          <Pill size={size} />
          <Pill size={size} price={1189.9} oldPrice={1450} />
          <Pill size={size} packs={2} />
          <Pill size={size} price={12_999.9} packs={12} />
          <Pill size={size} isSoldOut />
        </View>
      ))}
    </Section>
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({
  pills: {gap: paddings.x4},
}));

export default GoodsRows;
