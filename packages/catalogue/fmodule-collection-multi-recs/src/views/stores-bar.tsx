import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {PressArea, ShopEmblem, Typography, useSelectedInView} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {ScrollView, View} from 'react-native';
import {PRODUCT_CENTRIC_BAR_HEIGHT} from '../ids';
import type {CollectionStore} from '../state';
import {t} from '../texts';

type ItemProps = {
  readonly store: CollectionStore;
  readonly isChosen: boolean;
  readonly onPress: (storeId: number) => void;
};

const getTime = ({onDemand, deliveryForecastText, titleForBlockTime, time}: CollectionStore): string =>
  (onDemand && deliveryForecastText) || `${titleForBlockTime} ${time}`;

const StoreItem = memo(({store, isChosen, onPress}: ItemProps) => {
  const {styles} = useStyles(stylesheet, {isChosen});
  const {logo, backgroundColor, retailerName, storeId} = store;
  const time = getTime(store);
  return (
    <PressArea
      role="radio"
      aria-checked={isChosen}
      aria-label={t('accessibility.store', {name: retailerName, time})}
      onPress={() => onPress(storeId)}
      style={({pressed}) => [styles.store, pressed && styles.pressed]}
      testID={`CollectionStore.${storeId}`}
    >
      <ShopEmblem uri={logo} color={backgroundColor} size={32} />
      <View>
        <Typography.BodySBold numberOfLines={1} maxFontSizeMultiplier={1.1} style={styles.text}>
          {retailerName}
        </Typography.BodySBold>
        <Typography.BodyXs numberOfLines={1} maxFontSizeMultiplier={1.1} style={styles.quiet}>
          {time}
        </Typography.BodyXs>
      </View>
    </PressArea>
  );
});

type Props = {
  readonly stores: readonly CollectionStore[];
  readonly storeId: number;
  readonly onStoreChanged: (storeId: number) => void;
};

/** Horizontal bar with the stores that have the collection. */
export const StoresBar = memo(({stores, storeId, onStoreChanged}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {row, selected} = useSelectedInView();
  return (
    <ScrollView
      ref={row}
      horizontal
      showsHorizontalScrollIndicator={false}
      role="radiogroup"
      aria-label={t('accessibility.stores')}
      style={styles.bar}
      contentContainerStyle={styles.content}
    >
      {stores.map(store => (
        <View key={store.storeId} ref={store.storeId === storeId ? selected : undefined} collapsable={false}>
          <StoreItem store={store} isChosen={store.storeId === storeId} onPress={onStoreChanged} />
        </View>
      ))}
    </ScrollView>
  );
});

const stylesheet = createStyleSheet(({components, colors: {surface, text}, paddings, roundings}) => ({
  bar: {flexGrow: 0, marginTop: paddings.x2, marginBottom: paddings.x6},
  content: {gap: 6, paddingHorizontal: paddings.x8},
  store: {
    ...components.rowAI,
    gap: paddings.x4,
    height: PRODUCT_CENTRIC_BAR_HEIGHT,
    paddingLeft: 6,
    paddingRight: paddings.x8,
    borderRadius: roundings.Rounded,
    variants: {
      isChosen: {
        true: {backgroundColor: text.textPrimary},
        false: {backgroundColor: surface.surfaceSolidSecondary},
      },
    },
  },
  text: {variants: {isChosen: {true: {color: text.onDarkTextPrimary}}}},
  quiet: {variants: {isChosen: {true: {color: text.onDarkTextSecondary}, false: {color: text.textTertiary}}}},
  pressed: {opacity: 0.6},
}));
