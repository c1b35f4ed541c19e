import {useDisposeWithRoute} from '@lmco/core-runtime/views';
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonRound, Icon, ModalContainer, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {useScreenNameAnnounce} from '@lmco/fmodule-accessibility-utils/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {ZivavoVavImage} from '@lmco/utils-images/views';
import {ScrollView, View} from 'react-native';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {selectPromotionEndsAt, selectPromotionLogo} from '../presentation';
import type {ShownPromoCode, State} from '../state';
import {t} from '../texts';
import {PromoCodeActions} from './actions';
import {Conditions} from './conditions';
import {LegalLine} from './legal-line';

type Props = BoundScreenProps<State, Msg>;

/** Some conditions repeat the delivery method, so duplicates are removed. */
const getConditionTexts = ({conditions, deliveryType: type, endsAt}: ShownPromoCode['promotion']) => ({
  conditions: [...new Set([type, ...conditions, selectPromotionEndsAt(endsAt).title])].filter(Boolean),
  labels: {[type]: t('accessibility.deliveryType', {type})},
});

/** What a promo code gives, its conditions, and the button to use it. */
export const PromoCodeInfoView = ({state, dispatch, instanceID}: Props) => {
  const {styles, theme} = useStyles(stylesheet);
  useDisposeWithRoute(instanceID);
  useScreenNameAnnounce(t('accessibility.screenName'));
  if (state === null) return null;
  const {promotion, appliedPromoCode, errorMessage, isRedesign} = state;
  const {title, description, promocode, legalUrl} = promotion;
  const isApplied = appliedPromoCode === promocode;
  const close = () => dispatch(msgs.closeModal());
  return (
    <ModalContainer onOverlayPress={close} isRoundedTopAndroid prefixTestID="PromoCodeInfo">
      <ScrollView style={styles.scroll} contentContainerStyle={styles.body}>
        <View style={styles.header}>
          {isRedesign ? null : (
            <ZivavoVavImage
              source={{uri: selectPromotionLogo(promotion).url}}
              style={styles.logo}
              accessible
              accessibilityLabel={t('accessibility.logo', {
                category: promotion.category.name,
                verticals: promotion.verticals.map(({name}) => name).join(', '),
              })}
            />
          )}
          <View style={styles.title}>
            <Typography.Display1 role="heading" numberOfLines={3} adjustsFontSizeToFit minimumFontScale={0.6}>
              {title}
            </Typography.Display1>
            <Typography.BodyM style={styles.quiet}>{description}</Typography.BodyM>
          </View>
          <ButtonRound
            icon="lineCross16"
            style="secondary"
            size="m"
            onPress={close}
            accessibilityLabel={t('accessibility.close')}
          />
        </View>
        <Conditions {...getConditionTexts(promotion)} />
        <PressArea
          onPress={() => dispatch(msgs.copyPromoCodeInClipboard())}
          style={({pressed}) => [styles.code, pressed && styles.pressed]}
          testID="PromoCodeInfo.Code"
        >
          <View style={styles.codeTexts}>
            <Typography.BodyS style={styles.quiet}>
              {isApplied
                ? `${t('accessibility.promoCode')} · ${t('actions.applied')}`
                : t('accessibility.promoCode')}
            </Typography.BodyS>
            <Typography.BodyMBold>{promocode}</Typography.BodyMBold>
          </View>
          <Icon name={IconNames.generalCopy24} color={theme.colors.text.textTertiary} />
        </PressArea>
        {errorMessage ? (
          <Typography.BodyM style={styles.error} role="alert">
            {errorMessage}
          </Typography.BodyM>
        ) : null}
        <PromoCodeActions state={state} dispatch={dispatch} />
        {legalUrl ? <LegalLine onPress={() => dispatch(msgs.legalPress())} /> : null}
      </ScrollView>
    </ModalContainer>
  );
};

const stylesheet = createStyleSheet(({colors, paddings, roundings, components}) => ({
  scroll: {flexGrow: 0},
  body: {gap: paddings.x6, padding: paddings.x8, paddingTop: paddings.x10},
  header: {flexDirection: 'row', alignItems: 'flex-start', gap: paddings.x6, marginBottom: paddings.x2},
  title: {flex: 1, gap: paddings.x2},
  logo: {width: 56, height: 56, borderRadius: roundings.x6},
  code: {
    ...components.rowAI,
    gap: paddings.x4,
    marginTop: paddings.x4,
    paddingVertical: paddings.x5,
    paddingHorizontal: paddings.x8,
    borderRadius: roundings.x8,
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
  codeTexts: {flex: 1},
  pressed: {opacity: 0.6},
  quiet: {color: colors.text.textSecondary},
  error: {color: colors.text.textNegative},
}));
