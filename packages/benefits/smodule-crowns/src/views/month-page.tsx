import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PageBlock, Typography} from '@lmco/dsgn-sstm/views';
import {ScrollView, View} from 'react-native';
import type {CrownsMonth} from '../server';
import {t} from '../texts';
import {Crown} from './crown';
import {describeProgress, MonthProgress} from './month-progress';

type Props = {readonly month: CrownsMonth; readonly width: number};

const CROWN_SIZE = 128;

export const MonthPage = ({month, width}: Props) => {
  const {styles, theme} = useStyles(stylesheet);
  const {modalTitle, benefitTitle, crownType, benefits, progress, finishedInfo} = month;
  return (
    <ScrollView style={{width}} contentContainerStyle={styles.content}>
      <PageBlock style={styles.head}>
        <Crown type={crownType} size={CROWN_SIZE} />
        <Typography.H4Bold style={styles.text} accessibilityRole="header">
          {finishedInfo.title}
        </Typography.H4Bold>
        <Typography.BodyM style={[styles.text, styles.quiet]}>{finishedInfo.subtitle}</Typography.BodyM>
      </PageBlock>
      <PageBlock title={t('goals')}>
        <View
          accessible
          aria-label={t('accessibility.progressInfo', {title: modalTitle, ...describeProgress(progress)})}
        >
          <MonthProgress progress={progress} />
        </View>
      </PageBlock>
      {benefits.length > 0 ? (
        <PageBlock title={benefitTitle}>
          <View style={styles.rewards}>
            {benefits.map(({text}, index) => (
              <View
                key={text}
                style={styles.reward}
                accessible
                aria-label={t('accessibility.reward', {number: index + 1, text})}
              >
                <View style={styles.icon}>
                  <Icon name={IconNames.offerGift24} color={theme.colors.text.textPrimary} />
                </View>
                <Typography.BodyL style={styles.rewardText}>{text}</Typography.BodyL>
              </View>
            ))}
          </View>
        </PageBlock>
      ) : null}
    </ScrollView>
  );
};

/** Balanced lines, so that the last line isn't a single word. */
const CENTRED_TEXT = {textAlign: 'center', textWrap: 'balance'} as const;

const stylesheet = createStyleSheet(({components, colors, paddings, roundings}, {insets}) => ({
  content: {gap: paddings.x4, paddingBottom: insets.bottom + paddings.x8},
  head: {alignItems: 'center', gap: paddings.x3},
  text: CENTRED_TEXT,
  quiet: {color: colors.text.textSecondary},
  rewards: {gap: paddings.x6},
  reward: {...components.rowAI, gap: paddings.x6},
  icon: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 40,
    height: 40,
    borderRadius: roundings.x6,
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
  rewardText: {flex: 1},
}));
