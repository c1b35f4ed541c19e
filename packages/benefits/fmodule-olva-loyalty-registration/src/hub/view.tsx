import type {BoundProps} from '@lmco/core-runtime/views';
import {connect} from '@lmco/core-runtime/views';
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonRound, Loader} from '@lmco/dsgn-sstm/views';
import {EOlvaLoyaltyEntryPoint} from '@lmco/smodule-analytics';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import {useIsTakingLong} from '@lmco/utils-views';
import {useFocusedEffect} from '@lmco/utils-views/views';
import {View} from 'react-native';
import {OLVA_LOYALTY_ENTRY_POINT, STAY_INTENT} from '../entry';
import type {HubMsg} from '../ids';
import {hubMsgs} from '../ids';
import type {HubState} from '../state';
import {moduleDefinition} from './module';

export {t} from './texts';

type Props = BoundProps<HubState, HubMsg> & ScreenProps<ScreenParams<typeof OLVA_LOYALTY_ENTRY_POINT>>;

const LINK_FLAGS = {intent: {...STAY_INTENT, sheetOpenedSource: EOlvaLoyaltyEntryPoint.Deeplink}};

/** Most responses arrive sooner, and a button that only flashes would distract. */
const CLOSE_BUTTON_DELAY_MS = 1000;

/**
 * Is replaced by another screen at once, or shows a loader while it waits. iPhones have no back button, so it
 * has a close button.
 */
const EntryPoint = ({state, dispatch, navigation, route}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {intent} = route.params?.flags ?? LINK_FLAGS;
  const isClosable = useIsTakingLong(CLOSE_BUTTON_DELAY_MS, state.waiting !== undefined);
  useFocusedEffect(() => {
    dispatch(hubMsgs.openNextStep({intent, from: OLVA_LOYALTY_ENTRY_POINT}));
    return () => dispatch(hubMsgs.left());
  }, [dispatch, intent]);
  return state.waiting ? (
    <View style={styles.cover} testID="OlvaLoyaltyEntryPoint">
      <Loader size="m" loaderStyle="primary" />
      {isClosable && (
        <ButtonRound
          icon={IconNames.lineCross24}
          onPress={() => navigation.goBack()}
          containerStyle={styles.close}
        />
      )}
    </View>
  ) : null;
};

export const OlvaLoyaltyEntryPointScreen = connect(moduleDefinition, EntryPoint);

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  cover: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.background.backgroundOverlay,
  },
  close: {position: 'absolute', top: '50%', marginTop: paddings.x16},
}));
