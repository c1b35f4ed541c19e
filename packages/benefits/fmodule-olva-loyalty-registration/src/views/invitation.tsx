import type {StateProvider} from '@lmco/core-runtime';
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {
  ButtonDefault,
  ClosableModalContainer,
  Icon,
  Illustration,
  Rectangle,
  Skeleton,
  Typography,
} from '@lmco/dsgn-sstm/views';
import {useScreenNameAnnounce} from '@lmco/fmodule-accessibility-utils/views';
import {InfoRows, LabelBackground} from '@lmco/fmodule-olva-loyalty-balance/views';
import type {OlvaLoyaltyStatusInfo} from '@lmco/smodule-olva-loyalty-info';
import {readOlvaLoyaltyInfo, selectStateData} from '@lmco/smodule-olva-loyalty-info';
import type {ReactNode} from 'react';
import {ScrollView, useWindowDimensions, View} from 'react-native';
import type {EntryIntent} from '../entry';
import {t} from './texts';

export const selectStatusInfo = (provider: StateProvider, loyaltyStatus: 'notRegistered' | 'noOlvaId') => {
  const state = readOlvaLoyaltyInfo(provider);
  return {info: selectStateData(state)?.[loyaltyStatus], isInfoLoading: !state || state.type === 'LOADING'};
};

/** For customers who came to select a goal. */
const GoalsInfoBanner = () => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <View style={styles.goals}>
      <Icon name={IconNames.profileGoals24} size={48} color={theme.colors.text.textAccentVekto} />
      <Typography.BodyMBold style={styles.goalsText}>{t('goalsDeeplink')}</Typography.BodyMBold>
    </View>
  );
};

const InfoSkeleton = () => {
  const {styles} = useStyles(stylesheet);
  return (
    <Skeleton padding={0}>
      <View style={styles.skeleton}>
        <Rectangle width="100%" height={HERO_HEIGHT} radius={16} />
        <Rectangle width="80%" height={20} radius={8} />
        <Rectangle width="60%" height={20} radius={8} />
      </View>
    </Skeleton>
  );
};

/** Below this window height, there isn't enough room for the large picture and texts above the terms. */
const LOW_WINDOW_HEIGHT = 700;

/** The headline of the sheet, on a picture from the server. */
const InvitationHeadline = ({title, description, bottomsheet}: OlvaLoyaltyStatusInfo) => {
  const isCompact = useWindowDimensions().height < LOW_WINDOW_HEIGHT;
  const {styles} = useStyles(stylesheet, {isCompact});
  const words = bottomsheet ?? {title, description};
  const Title = isCompact ? Typography.H4Bold : Typography.H3Bold;
  const side = isCompact ? 72 : 96;
  return (
    <View style={styles.hero}>
      <LabelBackground url={isCompact ? bottomsheet?.backgroundCompact : bottomsheet?.background} />
      <View style={styles.words}>
        <Title accessibilityRole="header" style={styles.title}>
          {words.title}
        </Title>
        {words.description ? (
          <Typography.BodyM style={styles.about}>{words.description}</Typography.BodyM>
        ) : null}
      </View>
      {bottomsheet?.icon ? (
        <View style={styles.picture}>
          <Illustration source={{uri: bottomsheet.icon}} width={side} height={side} />
        </View>
      ) : null}
    </View>
  );
};

/** The benefits of the programme, as the server describes them to customers who aren't members. */
const InvitationTexts = ({
  info,
  intent,
}: {
  readonly info: OlvaLoyaltyStatusInfo;
  readonly intent: EntryIntent;
}) => {
  const {styles} = useStyles(stylesheet);
  const {warning} = info;
  return (
    <>
      <InvitationHeadline {...info} />
      {intent.name === 'SELECT_GOAL' ? <GoalsInfoBanner /> : null}
      <InfoRows {...info} />
      {warning ? (
        <View style={styles.warning}>
          {warning.title ? <Typography.BodyMBold>{warning.title}</Typography.BodyMBold> : null}
          {warning.description ? <Typography.BodyM>{warning.description}</Typography.BodyM> : null}
        </View>
      ) : null}
    </>
  );
};

type Props = {
  readonly info: OlvaLoyaltyStatusInfo | undefined;
  readonly isInfoLoading: boolean;
  readonly intent: EntryIntent;
  /** The title while there is no `info`. */
  readonly name: string;
  readonly buttonTitle: string;
  readonly isButtonDisabled?: boolean;
  readonly isBusy: boolean;
  readonly onPress: () => void;
  readonly onClose: () => void;
  readonly testID: string;
  /** Content between the texts and the button. It is shown alone if the texts failed to load. */
  readonly children?: ReactNode;
};

/** The bottom sheet that invites customers to the bonus programme. */
export const AuthorizationBottomSheet = (props: Props) => {
  const {info, isInfoLoading, intent, name, isBusy, onClose, testID, children} = props;
  const {styles} = useStyles(stylesheet);
  useScreenNameAnnounce(info?.title ?? name);
  const isWaiting = !info && isInfoLoading;
  return (
    <ClosableModalContainer testID={testID} isCloseButtonDisabled={isBusy} onClosePress={onClose}>
      <ScrollView style={styles.scroll} contentContainerStyle={styles.content}>
        {info ? <InvitationTexts info={info} intent={intent} /> : null}
        {isWaiting ? <InfoSkeleton /> : children}
        {info?.additionalInfo ? (
          <Typography.BodyS style={styles.additional}>{info.additionalInfo.description}</Typography.BodyS>
        ) : null}
      </ScrollView>
      <View style={styles.action}>
        <ButtonDefault
          size="xl"
          buttonStyle="primary"
          title={info?.buttonTitle ?? props.buttonTitle}
          isLoading={isBusy}
          isDisabled={isBusy || isWaiting || props.isButtonDisabled === true}
          prefixTestID={testID}
          onPress={props.onPress}
        />
      </View>
    </ClosableModalContainer>
  );
};

const HERO_HEIGHT = 128;

const stylesheet = createStyleSheet(({components, colors, paddings, roundings}) => ({
  scroll: {flexGrow: 0, flexShrink: 1},
  content: {gap: paddings.x8, paddingHorizontal: paddings.x8},
  skeleton: {gap: paddings.x6},
  hero: {
    ...components.rowAI,
    ...components.hidden,
    paddingLeft: paddings.x8,
    borderRadius: roundings.x8,
    backgroundColor: '#E1F1F2',
    variants: {isCompact: {true: {minHeight: 96}, false: {minHeight: HERO_HEIGHT}}},
  },
  words: {flex: 1, gap: paddings.x2, paddingVertical: paddings.x6},
  title: {color: colors.text.onLightTextPrimary},
  about: {color: colors.text.onLightTextSecondary},
  picture: {alignSelf: 'flex-end', marginBottom: -paddings.x4},
  goals: {
    ...components.rowAI,
    gap: paddings.x6,
    padding: paddings.x6,
    borderRadius: roundings.x8,
    backgroundColor: colors.banner.bannersDefaultBannerBlue,
  },
  goalsText: {flex: 1, color: colors.text.textAccentVekto},
  warning: {
    gap: paddings.x2,
    padding: paddings.x8,
    borderRadius: roundings.x8,
    backgroundColor: colors.banner.bannersDefaultBannerGold,
  },
  additional: {textAlign: 'center', color: colors.text.textTertiary},
  action: {padding: paddings.x8, paddingTop: paddings.x10},
}));
