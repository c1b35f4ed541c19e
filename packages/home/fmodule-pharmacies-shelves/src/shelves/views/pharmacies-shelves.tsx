import type {SharedValue} from '@lmco/core-animation/views';
import {connect} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {VisibilitySenderAnalytics} from '@lmco/utils-views/views';
import {memo} from 'react';
import {View} from 'react-native';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {State} from '../state';
import {PharmaciesShelf} from './pharmacies-shelf';

type Props = {
  readonly state: State;
  readonly dispatch: (message: Msg) => void;
  /** Of the list that the shelves scroll with. */
  readonly scrollY: SharedValue<number>;
};

/** What pharmacies sell, a kind of goods on each shelf. */
export const PharmaciesShelves = memo(({state, dispatch, scrollY}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.column}>
      {state.shelves.map((shelf, index) => (
        <VisibilitySenderAnalytics
          key={shelf.id}
          scrollY={scrollY}
          needToMeasureInWindow
          callback={() => dispatch(msgs.SHELF_RENDERED({shelf, index}))}
        >
          <PharmaciesShelf shelf={shelf} dispatch={dispatch} />
        </VisibilitySenderAnalytics>
      ))}
    </View>
  );
});

export const PharmaciesShelvesConnected = connect(moduleDefinition, PharmaciesShelves);

const stylesheet = createStyleSheet(({paddings}) => ({column: {gap: paddings.x4}}));
