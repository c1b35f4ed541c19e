import {useSignal} from '@lmco/core-runtime/views';
import type {IconName} from '@lmco/dsgn-sstm';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {Fragment} from 'react';
import {View} from 'react-native';
import type {DaasCheckout} from '../daas-checkout';
import type {StepSection} from '../steps';
import {STEPS} from '../steps';

type ItemProps = {
  readonly position: number;
  readonly kind: StepSection['progress'];
  readonly icon: IconName;
  readonly title: string;
  readonly isDisabled: boolean;
  readonly onPress: () => void;
};

const ProgressItem = ({position, kind, icon, title, isDisabled, onPress}: ItemProps) => {
  const {styles, theme} = useStyles(stylesheet, {kind});
  const {text} = theme.colors;
  const colors = {active: text.inverseTextPrimary, complete: text.textPrimary, inactive: text.textTertiary};
  return (
    <PressArea
      accessibilityLabel={`${position}. ${title}`}
      aria-current={kind === 'active' ? 'step' : undefined}
      isDisabled={isDisabled}
      onPress={onPress}
      style={styles.item}
      testID={`ParcelStep-${position}`}
    >
      <View style={styles.circle}>
        <Icon name={icon} size={20} color={colors[kind]} />
      </View>
      <Typography.BodyXs style={styles.title} numberOfLines={1}>
        {title}
      </Typography.BodyXs>
    </PressArea>
  );
};

type Props = {readonly model: Pick<DaasCheckout, 'sections' | 'moveToStep'>};

/** All steps in a row. A press opens a step, if that is possible. */
export const Progress = ({model}: Props) => {
  const {styles, theme} = useStyles(stylesheet, {kind: 'active'});
  const {state: sections} = useSignal(model.sections);
  const {text, surface} = theme.colors;
  return (
    <View style={styles.row} testID="ParcelProgress">
      {STEPS.map((step, index) => {
        const {progress, icon, title, isMoveEnabled} = sections[step];
        const before = STEPS[index - 1];
        const isPassed = before !== undefined && sections[before].progress === 'complete';
        return (
          <Fragment key={step}>
            {before ? (
              <View
                style={[
                  styles.line,
                  {backgroundColor: isPassed ? text.textPrimary : surface.surfaceSolidSecondary},
                ]}
              />
            ) : null}
            <ProgressItem
              position={index + 1}
              kind={progress}
              icon={icon}
              title={title}
              isDisabled={!isMoveEnabled}
              onPress={() => model.moveToStep(step)}
            />
          </Fragment>
        );
      })}
    </View>
  );
};

const CIRCLE_SIZE = 36;

const stylesheet = createStyleSheet(({colors, components, paddings}) => ({
  row: {
    ...components.row,
    alignItems: 'flex-start',
    paddingHorizontal: paddings.x8,
    paddingBottom: paddings.x6,
  },
  item: {alignItems: 'center', gap: paddings.x1, minWidth: 56, maxWidth: '25%'},
  circle: {
    ...components.aic,
    justifyContent: 'center',
    width: CIRCLE_SIZE,
    height: CIRCLE_SIZE,
    borderRadius: CIRCLE_SIZE / 2,
    variants: {
      kind: {
        active: {backgroundColor: colors.surface.surfaceAccentBlack},
        complete: {backgroundColor: colors.surface.surfaceSolidTertiary},
        inactive: {backgroundColor: colors.surface.surfaceSolidSecondary},
      },
    },
  },
  title: {
    variants: {
      kind: {
        active: {color: colors.text.textPrimary},
        complete: {color: colors.text.textPrimary},
        inactive: {color: colors.text.textTertiary},
      },
    },
  },
  line: {flex: 1, height: 1, marginTop: CIRCLE_SIZE / 2},
}));
