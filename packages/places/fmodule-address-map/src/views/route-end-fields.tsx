import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {View} from 'react-native';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import type {State} from '../state';
import {SearchView} from './search-view';

type Props = {
  readonly state: State;
  /** The result for the pin, if it isn't a house. */
  readonly pinResult: string | undefined;
  readonly dispatch: (msg: Msg) => void;
  readonly onPinPress: () => void;
};

/** The fields for both ends of a route. The list and the map belong to the focused one. */
export const RouteEndFields = ({state, pinResult, dispatch, onPinPress}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {isSuggestionsOpened, pin, search} = state;
  return (
    <View style={styles.ends}>
      {(['from', 'to'] as const).map(direction => {
        const isActiveEnd = state.navigationParams.picker?.direction === direction;
        const end = isActiveEnd ? state : state.other;
        if (!end) return null;
        const label = end.navigationParams.picker?.title ?? '';
        const switchToEnd = () => dispatch(msgs.CHANGE_DIRECTION(direction));
        return (
          <SearchView
            key={direction}
            direction={direction}
            value={end.input.value.current}
            label={label}
            placeholder={(isActiveEnd && pinResult) || label}
            isFocused={isActiveEnd && isSuggestionsOpened}
            isStale={!isSuggestionsOpened && (!isActiveEnd || pin === 'moving')}
            isSearching={isActiveEnd && isSuggestionsOpened && search.status === 'loading'}
            onOpen={
              isActiveEnd ? () => !isSuggestionsOpened && dispatch(msgs.OPEN_SUGGESTIONS()) : switchToEnd
            }
            onChangeText={text => {
              switchToEnd();
              dispatch(msgs.CHANGE_TEXT(text));
            }}
            onPinPress={onPinPress}
          />
        );
      })}
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, roundings}) => ({
  ends: {
    borderRadius: roundings.x8,
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
}));
