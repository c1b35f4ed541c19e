import {createStyleSheet, EIllustrations, makeCloseButtonHeader, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, ModalContainer, Typography} from '@lmco/dsgn-sstm/views';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {ScrollView, View} from 'react-native';
import type {HOW_DRIVE_IN_WORKS_SCREEN} from '../ids';
import type {Msg} from '../messages';
import {goBackMsg, makeHowToFindZonesPressedMsg} from '../messages';
import {moduleDefinition} from '../module';
import type {State} from '../state';
import {t} from '../texts';
import {HowItWorkBlock} from './how-it-work-block';

export {t} from '../texts';

type Props = BoundScreenProps<State, Msg, ScreenParams<typeof HOW_DRIVE_IN_WORKS_SCREEN>>;

const HowItWorks = ({state: {hasInstruction}, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  const close = () => dispatch(goBackMsg);
  return (
    <ModalContainer onOverlayPress={close} modalHeader={makeCloseButtonHeader(close)}>
      <ScrollView style={styles.scroller}>
        <Typography.H3Bold accessibilityRole="header" style={styles.title}>
          {t('title')}
        </Typography.H3Bold>
        <HowItWorkBlock
          imageSource={EIllustrations.IllustrationMPhoneSuccess}
          textTitle={t('collect.title')}
          text1stPart={t('collect.before')}
          textBoldPart={t('collect.bold')}
          text2ndPart={t('collect.after')}
          marginTop={16}
        />
        <HowItWorkBlock
          imageSource={EIllustrations.IllustrationMCashbox}
          textTitle={t('take.title')}
          text1stPart={t('take.before')}
          textBoldPart={t('take.bold')}
          text2ndPart={t('take.after')}
          marginTop={8}
        />
      </ScrollView>
      <View style={styles.button}>
        <ButtonDefault
          size="xl"
          title={t(hasInstruction ? 'findZones' : 'understood')}
          onPress={() => dispatch(hasInstruction ? makeHowToFindZonesPressedMsg() : goBackMsg)}
          prefixTestID="HowItWorks"
        />
      </View>
    </ModalContainer>
  );
};

/** Explains in the checkout where and how to pick up an order. */
export const HowItWorksModal = connectToRoute(moduleDefinition, HowItWorks);

const stylesheet = createStyleSheet(({paddings}) => ({
  scroller: {flexGrow: 0, flexShrink: 1},
  title: {paddingHorizontal: paddings.x8},
  button: {padding: paddings.x8},
}));
