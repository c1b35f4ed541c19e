import {createStyleSheet, EIllustrations, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {
  ButtonDefault,
  Icon,
  ListEmpty,
  NativeRefreshControl,
  PageBlock,
  PageBlocks,
  PressArea,
  Rectangle,
  ScreenWithHeader,
  Skeleton,
  Typography,
} from '@lmco/dsgn-sstm/views';
import {selectPromotionEndsAt} from '@lmco/fmodule-promo-code-info-new';
import {GiftPromocodesListItem} from '@lmco/fmodule-promocodes/views';
import {useState} from 'react';
import {View} from 'react-native';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import type {ReferralSelection} from '../selectors';
import type {GiftPromocode} from '../server';
import {t} from '../texts';
import {ButtonsBlock} from './buttons-block';
import {ReferralBanner} from './referral-banner';
import {TermsSheet} from './terms-sheet';

type Dispatch = (message: Msg) => void;

type Props = ReferralSelection & {
  readonly copiedPromoCode: string | null | undefined;
  readonly dispatch: Dispatch;
};

const InvitationCode = ({code, onPress}: {readonly code: string; readonly onPress: () => void}) => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <PressArea
      onPress={onPress}
      style={({pressed}) => [styles.code, pressed && styles.pressed]}
      testID="ReferralCode"
    >
      <View style={styles.codeTexts}>
        <Typography.BodyS style={styles.quiet}>{t('code')}</Typography.BodyS>
        <Typography.H5Bold>{code}</Typography.H5Bold>
      </View>
      <Icon name={IconNames.generalCopy24} color={theme.colors.text.textTertiary} />
    </PressArea>
  );
};

type GiftsProps = Pick<Props, 'copiedPromoCode' | 'dispatch'> & {readonly gifts: readonly GiftPromocode[]};

const Gifts = ({gifts, copiedPromoCode, dispatch}: GiftsProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <PageBlock title={t('gifts')} testID="ReferralGifts">
      <View style={styles.gifts}>
        {gifts.map(({value, endsAt, ...gift}) => (
          <GiftPromocodesListItem
            key={value}
            promocode={{
              ...gift,
              value,
              endsAt: {text: selectPromotionEndsAt(endsAt).title},
              isCopied: copiedPromoCode?.toLowerCase() === value.toLowerCase(),
            }}
            onPromoCodeDetailsPress={code => dispatch(msgs.tapGift(code))}
            onApplyPromoPress={code => dispatch(msgs.tapApplyGift(code))}
            onCopyPromoPress={() => dispatch(msgs.tapGoShopping())}
          />
        ))}
      </View>
    </PageBlock>
  );
};

const Placeholder = () => {
  const {styles} = useStyles(stylesheet);
  return (
    <PageBlock>
      <Skeleton padding={0}>
        <View style={styles.placeholder}>
          <Rectangle width="100%" height={184} radius={16} />
          <Rectangle width="70%" height={28} radius={8} />
          <Rectangle width="100%" height={40} radius={8} />
          <Rectangle width="100%" height={64} radius={16} />
          <Rectangle width="100%" height={56} radius={28} />
        </View>
      </Skeleton>
    </PageBlock>
  );
};

const Invitation = ({dispatch, ...selection}: Omit<Props, 'copiedPromoCode'>) => {
  const {isShowWithoutOrdersBlock, isShowLimitBlock, referralProgram, description} = selection;
  const {styles} = useStyles(stylesheet);
  const [areTermsOpen, setTermsOpen] = useState(false);
  const [, ...conditions] = referralProgram?.terms ?? [];
  const openTerms = () => setTermsOpen(true);
  const terms = (
    <ButtonDefault
      size="xl"
      buttonStyle="secondary"
      title={t('redesign.termsButton')}
      accessibilityLabel={t('redesign.accessibility.termsButton')}
      onPress={openTerms}
    />
  );
  const renderBlock = () => {
    if (isShowLimitBlock)
      return (
        <>
          <ReferralBanner title={t('limit.title')} description={t('limit.text')} />
          {terms}
        </>
      );
    if (isShowWithoutOrdersBlock)
      return (
        <>
          <ReferralBanner title={t('withoutOrders.title')} description={t('withoutOrders.text')} />
          <ButtonDefault
            size="xl"
            title={t('withoutOrders.button')}
            onPress={() => dispatch(msgs.tapGoShopping())}
          />
          {terms}
        </>
      );
    return (
      <>
        <ReferralBanner title={selection.header} description={description} />
        <InvitationCode code={referralProgram?.code ?? ''} onPress={() => dispatch(msgs.tapCode())} />
        <ButtonsBlock onInvitePress={() => dispatch(msgs.tapInvite())} onTermsPress={openTerms} />
      </>
    );
  };
  return (
    <PageBlock>
      <View style={styles.invitation}>{renderBlock()}</View>
      <TermsSheet
        terms={[description, ...conditions].filter(Boolean)}
        isVisible={areTermsOpen}
        onClose={() => setTermsOpen(false)}
      />
    </PageBlock>
  );
};

const Body = ({copiedPromoCode, ...props}: Props) => {
  const {dispatch, activeGiftPromocodes: gifts = []} = props;
  if (props.isGuest)
    return (
      <ListEmpty
        emptyImage={EIllustrations.IllustrationReferralGirlWithCoins}
        title={t('guest.title')}
        buttonText={t('guest.button')}
        onPress={() => dispatch(msgs.tapLogin())}
      />
    );
  if (props.isFailedReferralProgramState)
    return (
      <ListEmpty
        emptyImage={EIllustrations.IllustrationRedesignZeroScreen404}
        title={t('failed')}
        buttonText={t('retry')}
        onPress={() => dispatch(msgs.refetchReferralData())}
      />
    );
  return (
    <PageBlocks
      refreshControl={
        <NativeRefreshControl refreshing={false} onRefresh={() => dispatch(msgs.refetchReferralData())} />
      }
    >
      {props.isLoading ? <Placeholder /> : <Invitation {...props} />}
      {gifts.length > 0 ? (
        <Gifts gifts={gifts} copiedPromoCode={copiedPromoCode} dispatch={dispatch} />
      ) : null}
    </PageBlocks>
  );
};

export const ReferralProgramScreenContentRedesign = (props: Props) => {
  return (
    <ScreenWithHeader
      title={t('title')}
      subtitle={props.headerSubtitle}
      onBack={() => props.dispatch(msgs.tapBack())}
      testID="ReferralProgramScreen"
    >
      <Body {...props} />
    </ScreenWithHeader>
  );
};

const stylesheet = createStyleSheet(({components, colors, paddings, roundings}) => ({
  placeholder: {alignItems: 'center', gap: paddings.x8},
  invitation: {gap: paddings.x8},
  code: {
    ...components.rowAI,
    gap: paddings.x4,
    paddingVertical: paddings.x5,
    paddingHorizontal: paddings.x8,
    borderRadius: roundings.x8,
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
  codeTexts: {flex: 1},
  pressed: {opacity: 0.6},
  quiet: {color: colors.text.textSecondary},
  gifts: {gap: paddings.x4},
}));
