import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault} from '@lmco/dsgn-sstm/views';
import {memo, type ReactNode} from 'react';
import {View} from 'react-native';
import type {Msg} from '../messages';
import {makeNavigateToMap} from '../messages';
import {t} from '../texts';

type Props = {
  readonly header?: ReactNode;
  readonly dispatch: (message: Msg) => void;
  readonly testId?: string | undefined;
  readonly pickupShelfClickedHandler?: ((source: string) => void) | undefined;
};

/** Replaces the carousel with a button that opens the map of all stores. */
export const PickupShelfMapButton = memo(({header, dispatch, testId, pickupShelfClickedHandler}: Props) => {
  const {styles} = useStyles(stylesheet);
  const openMap = () => {
    pickupShelfClickedHandler?.('pickup_map');
    dispatch(makeNavigateToMap());
  };
  return (
    <View style={styles.block} testID={testId}>
      {header}
      <View style={styles.button}>
        <ButtonDefault
          size="l"
          buttonStyle="secondary"
          title={t('pickupMapButtonTitle')}
          icon={{name: IconNames.deliveryMap24}}
          onPress={openMap}
          prefixTestID={testId}
        />
      </View>
    </View>
  );
});

const stylesheet = createStyleSheet(({colors, paddings, roundings}) => ({
  block: {
    width: '100%',
    paddingBottom: paddings.x8,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  button: {paddingHorizontal: paddings.x8},
}));
