import type {StateProvider} from '@lmco/core-runtime';
import {lateComponent, useSpawnedModule} from '@lmco/core-runtime/views';
import {noop} from '@lmco/core-utils';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {useScreenNameAnnounce} from '@lmco/fmodule-accessibility-utils/views';
import {TaxonHeader} from '@lmco/fmodule-catalog/views';
import {TopFilters} from '@lmco/fmodule-products-filters/views';
import {EtaBlockWrapper} from '@lmco/fmodule-store-conditions/views';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import {useSetScreenOptions} from '@lmco/smodule-navigation/views';
import type {Spellcheck} from '@lmco/smodule-product-list-paginator';
import {getProductsData} from '@lmco/smodule-product-list-paginator';
import {
  PromocodeTimeredBanner,
  usePromocodeTimeredBanner,
} from '@lmco/smodule-promocode-timered-banner/views';
import {findStoreName} from '@lmco/smodule-taxons';
import {useEffect, useRef, useState} from 'react';
import {View} from 'react-native';
import {findCategory} from '../category';
import {PRODUCTS_SCREEN} from '../ids';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import type {ProductsListState} from '../state';
import {canBeFiltered} from '../state';
import {t} from '../texts';
import {useSpawnModule} from '../use-spawn-module';
import {SimpleProductsList} from './simple-products-list';

type Props = ScreenProps<ScreenParams<typeof PRODUCTS_SCREEN>>;

// Only a search in all stores of a kind needs it.
const SpellcheckHint = lateComponent(async () => (await import('@lmco/fmodule-search/views')).SpellcheckHint);

/** Selects a primitive value, so that the screen doesn't re-render with every product that is added. */
const useListValue = <Value extends string | boolean | undefined>(
  instanceID: string,
  selector: (state: ProductsListState, provider: StateProvider) => Value,
): Value => useSpawnedModule<ProductsListState, Msg, Value>(instanceID, selector)[0];

/** Products of a category. The title and the filter bar stay on top. */
export const ProductsScreen = ({route: {params}}: Props) => {
  const {storeId, label, taxonId, q, filterType, filterIds, catalogAnalyticsParams} = params;
  const {styles} = useStyles(stylesheet);
  const [isSpellcheckDisabled, setSpellcheckDisabled] = useState(false);
  const {instanceID, store} = useSpawnModule({
    storeId,
    label,
    lat: params.lat,
    lon: params.lon,
    shippingMethod: params.shippingMethod,
    isCatalogFeedbacksCarousel: params.isCatalogFeedbacksCarousel ?? taxonId !== undefined,
    taxonId,
    query: q,
    disableSpellcheck: isSpellcheckDisabled,
    productCentricSource: params.productCentricSource,
    filter: filterType && filterIds ? {[filterType]: filterIds} : undefined,
  });
  const {dispatch} = store;
  const name = useListValue(
    instanceID,
    (_, provider) => findCategory(provider, {storeId, label, taxonId})?.name,
  );
  const storeName = useListValue(instanceID, (_, provider) => findStoreName(provider, storeId));
  const hasFilters = useListValue(instanceID, canBeFiltered);
  const hasBanner = usePromocodeTimeredBanner();
  const banner = hasBanner ? <PromocodeTimeredBanner routeName={PRODUCTS_SCREEN} /> : null;
  const [spellcheck] = useSpawnedModule<ProductsListState, Msg, Spellcheck | null | undefined>(
    instanceID,
    state => getProductsData(state)?.spellcheck,
  );
  const searchedQuery = spellcheck && !spellcheck.isSoft ? spellcheck.correctedQuery : q;
  const title = name ?? searchedQuery ?? t('title');
  useSetScreenOptions({title}, [title]);
  useScreenNameAnnounce(name && t('accessibility.screenName', {name}));

  const cameFrom = useRef(catalogAnalyticsParams);
  useEffect(() => dispatch(msgs.categoryOpened()), [dispatch]);
  const isCategoryLoaded = name !== undefined;
  useEffect(() => {
    const {position, ...from} = cameFrom.current ?? {};
    const index = typeof position === 'number' ? position : undefined;
    if (isCategoryLoaded) dispatch(msgs.categoryViewed({...from, index}));
  }, [isCategoryLoaded, dispatch]);

  return (
    <View style={styles.screen} testID="ProductsScreen">
      <TaxonHeader
        title={title}
        subtitle={storeName}
        storeName={storeName}
        screenTestID="ProductsScreen"
        onBackPress={() => dispatch(msgs.goBack())}
        onSearchPress={() => dispatch(msgs.searchPressed())}
      >
        {spellcheck ? (
          <SpellcheckHint
            spellcheck={spellcheck}
            onRendered={noop}
            onOriginalPress={() => setSpellcheckDisabled(true)}
          />
        ) : null}
        {hasFilters ? (
          <View style={styles.filters}>
            <TopFilters
              productsListInstanceId={instanceID}
              storageName={q ? undefined : `${storeId || label}/${taxonId}`}
            />
          </View>
        ) : null}
      </TaxonHeader>
      <SimpleProductsList instanceID={instanceID} isHaveBottomBanner={hasBanner} />
      {storeId ? (
        <EtaBlockWrapper storeId={storeId} listName={PRODUCTS_SCREEN}>
          {banner}
        </EtaBlockWrapper>
      ) : (
        banner
      )}
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  screen: {flex: 1, backgroundColor: colors.background.backgroundPrimary},
  filters: {paddingTop: paddings.x4, paddingBottom: paddings.x6},
}));
