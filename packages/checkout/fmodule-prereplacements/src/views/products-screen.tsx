import {createMemo, stateProvider} from '@lmco/core-runtime';
import {useSignal} from '@lmco/core-runtime/views';
import {createStyleSheet, EIllustrations, useStyles} from '@lmco/dsgn-sstm';
import {ListEmpty} from '@lmco/dsgn-sstm/views';
import {SimpleProductsList, useSpawnModule} from '@lmco/fmodule-products-list/views';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import type {PrereplacementsListParams} from '@lmco/smodule-prereplacements';
import {getPrereplacementsInfoFromEnv, PREREPLACEMENTS_SEARCH_SCREEN} from '@lmco/smodule-prereplacements';
import {ChoiceBar, SnippetOriginalProductForPreReplacements} from '@lmco/smodule-prereplacements/views';
import {useCallback} from 'react';
import {View} from 'react-native';
import {t} from '../texts';
import {ListHeaderPrereplacements, PreReplacementRecsHeader, ProductsHeaderPrereplacements} from './headers';

export {t} from '../texts';

const areRecsEnabled = createMemo(
  () => getPrereplacementsInfoFromEnv(stateProvider)?.isPrereplacementRescEnabled ?? true,
);

/** Products that can replace one that may run out. */
export const PreReplacementsProductsScreen = ({
  route: {params},
  navigation,
}: ScreenProps<PrereplacementsListParams>) => {
  const {fetchParamsCustom, productSku, analyticsParams, categoryName} = params;
  const {storeId, taxonId} = fetchParamsCustom;
  const {styles} = useStyles(stylesheet);
  const {state: hasRecs} = useSignal(areRecsEnabled);
  const {source} = analyticsParams;
  // Without recommendations, the customer browses the category.
  const {instanceID} = useSpawnModule({
    ...(hasRecs ? {type: 'pre_replacement', productSku} : {taxonId, title: categoryName}),
    isPreReplacementsFlow: true,
    storeId,
    source,
  });
  const search = useCallback(
    () =>
      navigation.navigate({
        name: PREREPLACEMENTS_SEARCH_SCREEN,
        params: {storeId, isPreReplacementsFlow: true, analyticsParams: {source, storeId}},
      }),
    [navigation, storeId, source],
  );
  const renderEmpty = useCallback(
    () => (
      <ListEmpty
        emptyImage={EIllustrations.IllustrationRedesignZeroScreenNotFound}
        imageSize={120}
        title={t('empty.title')}
        description={t('empty.description')}
        buttonText={t('empty.search')}
        onPress={search}
        prefixTestID="PrereplacementsEmpty"
      />
    ),
    [search],
  );
  return (
    <View style={styles.screen} testID={params.screenTestID ?? 'PrereplacementsProductsList'}>
      <View style={styles.top}>
        <ProductsHeaderPrereplacements
          showSearchButton
          handleSearchPress={search}
          goBackPress={() => navigation.goBack()}
        />
        <SnippetOriginalProductForPreReplacements />
      </View>
      {hasRecs ? (
        <PreReplacementRecsHeader />
      ) : (
        <ListHeaderPrereplacements productListStore={{id: instanceID}} />
      )}
      <View style={styles.list}>
        <SimpleProductsList instanceID={instanceID} renderEmpty={renderEmpty} testID="Prereplacements" />
      </View>
      <ChoiceBar />
    </View>
  );
};

const stylesheet = createStyleSheet(({components, colors, paddings, roundings}) => ({
  screen: {flex: 1, backgroundColor: colors.background.backgroundPrimary},
  top: {
    ...components.hidden,
    marginBottom: paddings.x4,
    borderBottomLeftRadius: roundings.x10,
    borderBottomRightRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  list: {flex: 1, backgroundColor: colors.surface.surfacePrimary},
}));
