import {useSpawnWithToRoute} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ShelfRow} from '@lmco/dsgn-sstm/views';
import {useSmallCardWidth} from '@lmco/smodule-product-card/views';
import type {Shelf} from '@lmco/smodule-shelves';
import {ShelfHeader} from '@lmco/smodule-shelves/views';
import {memo, useEffect, useRef} from 'react';
import {View} from 'react-native';
import type {PersonalProductsFlags} from '../ids';
import {makeHandleDeepLinkMsg, makeTrackProductRenderedMsg, makeTrackViewed} from '../messages';
import {moduleDefinition} from '../module';
import type {ShelfProduct} from '../state';
import {PersonalProductsFooter, PersonalProductsFooterRedesign} from './footers';
import {PersonalProductsItem} from './personal-products-item';

export type PersonalProductsListProps = {
  readonly shelfCode: string;
  readonly source?: PersonalProductsFlags['source'];
  readonly shelf?: Pick<Shelf, 'code' | 'title'> | undefined;
  /** Called once there are goods to show. */
  readonly markAsVisible?: (() => void) | undefined;
  readonly borderRadius?: number;
  readonly marginTop?: number;
  readonly marginBottom?: number;
  readonly paddingVertical?: number;
};

const getKey = ({id, retailerSku}: ShelfProduct) => `${id}_${retailerSku}`;

/** Goods picked for the customer. Until there are some, and without any, nothing shows. */
export const PersonalProductsList = memo((props: PersonalProductsListProps) => {
  const {shelfCode, source, shelf, markAsVisible, ...look} = props;
  const {styles} = useStyles(stylesheet);
  const [state, dispatch] = useSpawnWithToRoute(moduleDefinition, undefined, {
    shelfCode,
    source,
    shelfInfo: shelf,
  });
  const width = useSmallCardWidth();
  const seen = useRef(0);
  const {listState, retailers} = state.data;
  const department = state.type === 'LOADED' ? listState.department : undefined;
  const isShown = department !== undefined;
  useEffect(() => {
    if (!isShown) return;
    markAsVisible?.();
    dispatch(makeTrackViewed());
  }, [isShown, markAsVisible, dispatch]);
  if (!department) return null;

  const {products, productsCount, deeplink} = department;
  const {instanceID} = listState;
  const Footer = listState.isProductCardRedesign ? PersonalProductsFooterRedesign : PersonalProductsFooter;
  const openAll =
    deeplink && productsCount > products.length ? () => dispatch(makeHandleDeepLinkMsg(deeplink)) : undefined;
  const see = (count: number) => {
    products.slice(seen.current, count).forEach((product, index) => {
      dispatch(makeTrackProductRenderedMsg(product, seen.current + index));
    });
    seen.current = count;
  };
  return (
    <View style={[styles.shelf, look]} testID={`PersonalProducts.${shelfCode}`}>
      <ShelfHeader title={department.name} subtitle={department.subTitle || undefined} onShowAll={openAll} />
      <ShelfRow
        data={products}
        firstCount={4}
        inset={0}
        keyExtractor={getKey}
        renderItem={(product, index) => (
          <PersonalProductsItem
            product={product}
            instanceID={instanceID}
            index={index}
            retailer={retailers[product.storeId]}
            width={width}
          />
        )}
        footer={openAll ? <Footer onPress={openAll} /> : null}
        onSeen={see}
      />
    </View>
  );
});

const stylesheet = createStyleSheet(({components, colors}) => ({
  shelf: {...components.hidden, backgroundColor: colors.surface.surfacePrimary},
}));
