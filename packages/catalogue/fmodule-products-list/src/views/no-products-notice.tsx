import {createStyleSheet, EIllustrations, useStyles} from '@lmco/dsgn-sstm';
import {ListEmpty} from '@lmco/dsgn-sstm/views';
import {DefaultErrorContent} from '@lmco/fmodule-error-content/views';
import {isEmptyError} from '@lmco/utils-paginator';
import {View} from 'react-native';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import type {ProductsListState} from '../state';
import {isFiltered} from '../state';
import {t} from '../texts';

type Props = {
  readonly state: ProductsListState;
  readonly dispatch: (message: Msg) => void;
  readonly testID: string;
};

/** Explains why there are no products, and offers a way to continue. */
export const NoProductsNotice = ({state, dispatch, testID}: Props) => {
  const {products} = state;
  const {styles} = useStyles(stylesheet);
  if (isEmptyError(products)) {
    return (
      <View style={styles.middle}>
        <DefaultErrorContent
          error={products.data.error}
          source="products_list"
          onRefresh={() => dispatch(msgs.restart())}
          backgroundColor={null}
          testID={`${testID}Failed`}
        />
      </View>
    );
  }
  const hasFilters = isFiltered(state);
  if (state.fetchParams.q && !hasFilters) {
    return (
      <View style={styles.middle}>
        <ListEmpty
          emptyImage={EIllustrations.IllustrationRedesignZeroScreenNotFound}
          title={t('nothingFound.title')}
          description={t('nothingFound.description')}
          buttonText={t('nothingFound.search')}
          onPress={() => dispatch(msgs.searchPressed())}
          prefixTestID={`${testID}NotFound`}
        />
      </View>
    );
  }
  return (
    <View style={styles.middle}>
      <ListEmpty
        emptyImage={EIllustrations.IllustrationRedesignZeroScreenNotFound}
        title={t(hasFilters ? 'nothingFiltered.title' : 'empty.title')}
        description={t(hasFilters ? 'nothingFiltered.description' : 'empty.description')}
        buttonText={t(hasFilters ? 'nothingFiltered.reset' : 'empty.toCatalog')}
        onPress={() =>
          dispatch(
            hasFilters ? msgs.restartProductListAndSetFetchParams({filter: {}}) : msgs.openCatalogPressed(),
          )
        }
        prefixTestID={`${testID}Empty`}
      />
    </View>
  );
};

const stylesheet = createStyleSheet(({components}) => ({middle: components.flex}));
