import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, Icon, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {daas, daasMsgs, openClaim} from '@lmco/smodule-daas-select-address';
import type {ActiveClaim} from '@lmco/utils-claims';
import {
  getActiveStep,
  getActiveStepColor,
  getClaimStatusHumanValue,
  isRepeatClaimButtonAvailable,
  needToShowProgressBar,
} from '@lmco/utils-claims';
import {ClaimProgressView} from '@lmco/utils-claims/views';
import {memo} from 'react';
import {View} from 'react-native';
import {t} from './texts';

const ICON_BOX_SIZE = 44;

export type ActiveClaimCardProps = {
  readonly claim: ActiveClaim;
  readonly width: number;
  /** Name of the page or widget that shows the card, for analytics. */
  readonly source: string;
  readonly hasBorder?: boolean | undefined;
};

/** Card of a claim in a list of active orders. */
export const ActiveClaimCard = memo(({claim, width, source, hasBorder = false}: ActiveClaimCardProps) => {
  const {styles, theme} = useStyles(stylesheet, {hasBorder});
  const {id, number} = claim;
  const {title, description, iconName} = getClaimStatusHumanValue({...claim, isBigCard: true});
  return (
    <View style={[styles.card, {width}]} testID={`ActiveClaim-${number}`}>
      <PressArea
        style={({pressed}) => [styles.about, pressed && styles.pressed]}
        accessibilityLabel={t('label', {number, status: title, description})}
        onPress={() => openClaim(id, source)}
      >
        <View style={styles.header}>
          <View style={styles.emblem}>
            <Icon name={iconName} />
          </View>
          <View style={styles.texts}>
            <Typography.BodyLBold numberOfLines={1}>{title}</Typography.BodyLBold>
            <Typography.BodyM style={styles.quiet} numberOfLines={2}>
              {description}
            </Typography.BodyM>
          </View>
          <Icon name={IconNames.chevronsChevronRight16} size={16} color={theme.colors.text.textTertiary} />
        </View>
        {needToShowProgressBar(claim) ? (
          <ClaimProgressView activeStep={getActiveStep(claim)} activeStepColor={getActiveStepColor(claim)} />
        ) : null}
      </PressArea>
      {isRepeatClaimButtonAvailable(claim) ? (
        <ButtonDefault
          size="m"
          buttonStyle="secondary"
          title={t('buttons.repeat')}
          onPress={() => daas.dispatch(daasMsgs.show({claimId: id}))}
          prefixTestID="ActiveClaimRepeat"
        />
      ) : null}
    </View>
  );
});

const stylesheet = createStyleSheet(({components, colors, paddings, roundings}) => ({
  card: {
    gap: paddings.x6,
    padding: paddings.x8,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
    variants: {hasBorder: {true: {borderWidth: 1, borderColor: colors.surface.surfaceSolidTertiary}}},
  },
  about: {gap: paddings.x6},
  pressed: {opacity: 0.6},
  header: {...components.rowAI, gap: paddings.x6},
  emblem: {
    ...components.aic,
    justifyContent: 'center',
    width: ICON_BOX_SIZE,
    height: ICON_BOX_SIZE,
    borderRadius: 12,
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
  texts: {flex: 1},
  quiet: {color: colors.text.textTertiary},
}));
