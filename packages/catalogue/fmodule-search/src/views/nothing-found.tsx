import {createStyleSheet, EIllustrations, useStyles} from '@lmco/dsgn-sstm';
import {ListEmpty} from '@lmco/dsgn-sstm/views';
import type {PressHistory} from '@lmco/fmodule-search-suggestions/views';
import {SearchHistoryAndPopularSuggestionsRedesign} from '@lmco/fmodule-search-suggestions/views';
import {ScrollView} from 'react-native';
import {t} from '../texts';

type Props = {
  readonly suggestionsInstanceID: string | undefined;
  readonly isRestaurant: boolean;
  readonly onPressSuggest: PressHistory;
  /** `undefined` while the customer is replacing a product of an order. */
  readonly onGoToRetailer: (() => void) | undefined;
  /** Searches in other stores. */
  readonly onSearchEverywhere?: (() => void) | undefined;
};

/** Shown if the store has no results: its popular queries, and a button that opens the store. */
export const NothingFound = (props: Props) => {
  const {suggestionsInstanceID, isRestaurant, onPressSuggest, onGoToRetailer} = props;
  const {styles} = useStyles(stylesheet);
  return (
    <ScrollView style={styles.island} contentContainerStyle={styles.content} testID="SearchNothingFound">
      <ListEmpty
        emptyImage={EIllustrations.IllustrationRedesignZeroScreenNotFound}
        title={t('nothingFound.title')}
        description={t('nothingFound.description')}
        {...(onGoToRetailer && {
          buttonText: t(isRestaurant ? 'goToCatalogRestoraunt' : 'goToCatalogStore'),
          onPress: onGoToRetailer,
        })}
        {...(props.onSearchEverywhere && {
          textButtonTitle: t('findInAllShops'),
          onPressTextButton: props.onSearchEverywhere,
        })}
        prefixTestID="SearchNothingFound"
      />
      {suggestionsInstanceID ? (
        <SearchHistoryAndPopularSuggestionsRedesign
          instanceID={suggestionsInstanceID}
          onPressSuggest={onPressSuggest}
          isPopularOnly
        />
      ) : null}
    </ScrollView>
  );
};

const stylesheet = createStyleSheet(({paddings, roundings, colors}, {insets}) => ({
  island: {
    flex: 1,
    marginTop: paddings.x4,
    borderTopLeftRadius: roundings.x10,
    borderTopRightRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  content: {paddingBottom: 72 + insets.bottom},
}));
