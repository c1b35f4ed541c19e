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
export const EndFields = ({state, pinResult, dispatch, onPinPress}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {isSuggestionsOpened, pin, search} = state;
  return (
    <View style={styles.ends}>
      {(['from', 'to'] as const).map(direction => {
        const isTurned = state.navigationParams.picker?.direction === direction;
        const end = isTurned ? state : state.other;
        if (!end) return null;
        const label = end.navigationParams.picker?.title ?? '';
        const turn = () => dispatch(msgs.CHANGE_DIRECTION(direction));
        return (
          <SearchView
            key={direction}
            direction={direction}
            value={end.input.value.current}
            label={label}
            placeholder={(isTurned && pinResult) || label}
            isFocused={isTurned && isSuggestionsOpened}
            isStale={!isSuggestionsOpened && (!isTurned || pin === 'moving')}
            isSearching={isTurned && isSuggestionsOpened && search.status === 'loading'}
            onOpen={isTurned ? () => !isSuggestionsOpened && dispatch(msgs.OPEN_SUGGESTIONS()) : turn}
            onChangeText={text => {
              turn();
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
