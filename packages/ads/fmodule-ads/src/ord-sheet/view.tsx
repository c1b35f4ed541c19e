import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {BottomSheet, ButtonDefault, LabeledValue} from '@lmco/dsgn-sstm/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {View} from 'react-native';
import type {Msg, State} from './module';
import {moduleDefinition, msgs} from './module';
import {t} from './texts';

export {t} from './texts';

/** Shows who advertises, and the registration number of the ad. */
const AdsOrdBottomSheet = ({state, dispatch}: BoundScreenProps<State, Msg>) => {
  const {styles} = useStyles(stylesheet);
  const {ordInfo, copyLink} = state.data;
  const {ordClientName, ordCreativeMarker, ordDescription, ordDescriptionLink} = ordInfo;
  return (
    <BottomSheet
      isVisible
      title={t('title')}
      hasCloseButton
      onCloseCallback={() => dispatch(msgs.BOTTOM_SHEET_CLOSED())}
      testID="AdsOrd"
    >
      <View style={styles.body}>
        <LabeledValue label={t('client')} value={ordClientName} />
        {ordDescription || ordDescriptionLink ? (
          <LabeledValue
            label={t('about')}
            value={ordDescription || ordDescriptionLink || undefined}
            onPress={ordDescriptionLink ? () => dispatch(msgs.DESCRIPTION_PRESSED()) : undefined}
            testID="AdsOrd.About"
          />
        ) : null}
        {ordCreativeMarker ? <LabeledValue label={t('marker')} value={`erid: ${ordCreativeMarker}`} /> : null}
        {copyLink ? (
          <View style={styles.button}>
            <ButtonDefault
              size="xl"
              buttonStyle="secondary"
              title={t('copy')}
              onPress={() => dispatch(msgs.COPY_LINK_PRESSED())}
              prefixTestID="AdsOrd.Copy"
            />
          </View>
        ) : null}
      </View>
    </BottomSheet>
  );
};

export const AdsOrdBottomSheetScreen = connectToRoute(moduleDefinition, AdsOrdBottomSheet);

const stylesheet = createStyleSheet(({paddings}) => ({
  body: {paddingHorizontal: paddings.x8, paddingBottom: paddings.x8},
  button: {marginTop: paddings.x6},
}));
