import {createStyleSheet, EIllustrations, useStyles} from '@lmco/dsgn-sstm';
import {ListEmpty} from '@lmco/dsgn-sstm/views';
import type {PressHistory} from '@lmco/fmodule-search-suggestions/views';
import {SearchHistoryAndPopularSuggestionsRedesign} from '@lmco/fmodule-search-suggestions/views';
import {View} from 'react-native';
import {t} from '../texts';

type Props = {
  readonly suggestionsInstanceID: string | undefined;
  /** Only some stores were searched. */
  readonly isPartialSearch: boolean;
  readonly onPressSuggest: PressHistory;
  readonly onButtonPress: () => void;
};

/** Shown if no store has results: popular queries, and a button to continue. */
export const NothingFound = ({
  suggestionsInstanceID,
  isPartialSearch,
  onPressSuggest,
  onButtonPress,
}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.island} testID="MultiSearchNothingFound">
      {/* With popular queries below it, the message takes only its own height. */}
      <View style={suggestionsInstanceID ? undefined : styles.alone}>
        <ListEmpty
          emptyImage={EIllustrations.IllustrationRedesignZeroScreenNotFound}
          title={t('nothingFound.title')}
          description={t(suggestionsInstanceID ? 'nothingFound.description' : 'nothingFound.short')}
          buttonText={t(isPartialSearch ? 'findEverywhere' : 'nothingFound.button')}
          onPress={onButtonPress}
          prefixTestID="MultiSearchNothingFound"
        />
      </View>
      {suggestionsInstanceID ? (
        <SearchHistoryAndPopularSuggestionsRedesign
          instanceID={suggestionsInstanceID}
          onPressSuggest={onPressSuggest}
          isPopularOnly
        />
      ) : null}
    </View>
  );
};

const stylesheet = createStyleSheet(({paddings, roundings, colors}) => ({
  island: {
    flexGrow: 1,
    paddingBottom: paddings.x8,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  alone: {flexGrow: 1},
}));
