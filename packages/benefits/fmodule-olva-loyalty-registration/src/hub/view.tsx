import type {BoundProps} from '@lmco/core-runtime/views';
import {connect} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Loader} from '@lmco/dsgn-sstm/views';
import {EOlvaLoyaltyEntryPoint} from '@lmco/smodule-analytics';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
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

/** Is replaced by another screen at once, or shows a loader while it waits. The back button closes it. */
const EntryPoint = ({state, dispatch, route}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {intent} = route.params?.flags ?? LINK_FLAGS;
  useFocusedEffect(() => {
    dispatch(hubMsgs.openNextStep({intent, from: OLVA_LOYALTY_ENTRY_POINT}));
    return () => dispatch(hubMsgs.left());
  }, [dispatch, intent]);
  return state.waiting ? (
    <View style={styles.cover} testID="OlvaLoyaltyEntryPoint">
      <Loader size="m" loaderStyle="primary" />
    </View>
  ) : null;
};

export const OlvaLoyaltyEntryPointScreen = connect(moduleDefinition, EntryPoint);

const stylesheet = createStyleSheet(({colors}) => ({
  cover: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.background.backgroundOverlay,
  },
}));
