import type {SharedValue} from '@lmco/core-animation/views';
import {connect} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Seen} from '@lmco/utils-views/views';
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
  /** Parent components pass it, but it is no longer used. */
  readonly scrollY?: SharedValue<number> | undefined;
};

/** Shelves of pharmacy products, with one kind of product on each. */
export const PharmaciesShelves = memo(({state, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.column}>
      {state.shelves.map((shelf, index) => (
        <Seen key={shelf.id} onSeen={() => dispatch(msgs.SHELF_RENDERED({shelf, index}))}>
          <PharmaciesShelf shelf={shelf} dispatch={dispatch} />
        </Seen>
      ))}
    </View>
  );
});

export const PharmaciesShelvesConnected = connect(moduleDefinition, PharmaciesShelves);

const stylesheet = createStyleSheet(({paddings}) => ({column: {gap: paddings.x4}}));
