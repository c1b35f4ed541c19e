import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {CopyableField, Typography} from '@lmco/dsgn-sstm/views';
import {EFeatureFlagState} from '@lmco/smodule-feature-flags';
import {memo} from 'react';
import {View} from 'react-native';
import type {FlagItemRecord, FlagValue} from '../state';
import {hasTest} from '../state';
import {t} from '../texts';
import type {FlagLabelVariant} from './flag-state';
import {FlagLabelState, FlagState} from './flag-state';

type FlagFieldProps = {
  readonly fieldLabel: string;
  readonly variant: FlagLabelVariant;
  readonly flagName: string;
  readonly valueLabel: string;
  readonly onCopy: (field: {title: string; value: string}) => void;
};

export const FlagField = ({fieldLabel, variant, flagName, valueLabel, onCopy}: FlagFieldProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <>
      <CopyableField title={fieldLabel} value={flagName} numberOfLines={1} onCopy={onCopy} />
      <View style={styles.state}>
        <FlagState variant={variant}>{valueLabel}</FlagState>
      </View>
    </>
  );
};

type Label = readonly [variant: FlagLabelVariant, text: string];

const {ENABLED, DISABLED} = EFeatureFlagState;

const describeFlag = ({isLocal, hasRemoteValue, value = ''}: FlagValue): Label => {
  if (isLocal) {
    if (value === ENABLED) return [FlagLabelState.Enabled, t('item.labels.enabledLocally')];
    if (value === DISABLED) return [FlagLabelState.Disabled, t('item.labels.disabledLocally')];
    return [FlagLabelState.Param, t('item.labels.reassignedLocally', {param: value})];
  }
  if (!hasRemoteValue) return [FlagLabelState.NoRemote, t('item.labels.noRemoteFlag')];
  if (value === ENABLED) return [FlagLabelState.Enabled, t('item.labels.remoteEnabled')];
  if (value === DISABLED) return [FlagLabelState.Disabled, t('item.labels.remoteDisabled')];
  return [FlagLabelState.Variant, t('item.labels.flagFeatureState', {state: value})];
};

const describeTest = ({value}: FlagValue): Label =>
  value === undefined
    ? [FlagLabelState.NoAB, t('item.labels.noAB')]
    : [FlagLabelState.Variant, t('item.labels.flagFeatureState', {state: value})];

export type FlagItemProps = {readonly flag: FlagItemRecord; readonly onCopyName: (name: string) => void};

export const FlagItem = memo<FlagItemProps>(({flag: {title, values}, onCopyName}) => {
  const {styles} = useStyles(stylesheet);
  const copy = ({value}: {readonly value: string}) => onCopyName(value);
  return (
    <View style={styles.item}>
      <Typography.BodyMBold>{title}</Typography.BodyMBold>
      {values.map(value => {
        const [variant, valueLabel] = describeFlag(value);
        const [testVariant, testLabel] = describeTest(value);
        const {name} = value;
        return (
          <View key={name}>
            <FlagField
              fieldLabel={t('item.fields.ffRemoteName')}
              variant={variant}
              flagName={name}
              valueLabel={valueLabel}
              onCopy={copy}
            />
            {hasTest(value) ? (
              <FlagField
                fieldLabel={t('item.fields.ffAbName')}
                variant={testVariant}
                flagName={name}
                valueLabel={testLabel}
                onCopy={copy}
              />
            ) : null}
          </View>
        );
      })}
    </View>
  );
});

const stylesheet = createStyleSheet(({components, colors, paddings}) => ({
  item: {
    paddingVertical: paddings.x6,
    borderBottomWidth: 1,
    borderBottomColor: colors.surface.surfaceSolidSecondary,
  },
  state: {...components.row, justifyContent: 'flex-start', marginBottom: paddings.x2},
}));
