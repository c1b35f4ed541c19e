import {createStyleSheet, Shadows, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import type {Msg} from '../messages';
import {makeSubmitMsg} from '../messages';
import {isPickupOffered} from '../navigation';
import type {State} from '../state';
import {t} from '../texts';
import {checkIfCantSubmit} from '../warnings';

/** Pickup is offered only after a house is chosen. */
export const hasPickupButton = ({pin, navigationParams}: State): boolean =>
  pin !== 'unset' && isPickupOffered(navigationParams);

type Props = {readonly state: State; readonly dispatch: (msg: Msg) => void};

/** Opens the stores with pickup near the chosen house. */
export const MapOrderPickupButton = ({state, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {pin, isSubmitting, isForPickup} = state;
  if (!hasPickupButton(state)) return null;
  return (
    <View style={styles.button}>
      <ButtonDefault
        size="m"
        buttonStyle="white"
        title={t('pickup')}
        isDisabled={pin !== 'found' || checkIfCantSubmit(state) || (isSubmitting && !isForPickup)}
        isLoading={isSubmitting && isForPickup}
        onPress={() => dispatch(makeSubmitMsg({isVoiceEnter: false, isForPickup: true}))}
        prefixTestID="MapOrderPickup"
      />
    </View>
  );
};

const stylesheet = createStyleSheet(({roundings}) => ({
  button: {borderRadius: roundings.Rounded, ...Shadows.Soft.M},
}));
