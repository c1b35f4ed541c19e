import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea, SwitchTrack, Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {t} from '../checkout/texts';
import {useFormField} from './input-field';

type Props = {readonly formInstanceId: string; readonly testID: string | undefined};

/** Lets customers say that they would rather go down to the courier. */
export const DoorSwitch = memo(({formInstanceId, testID}: Props) => {
  const {styles} = useStyles(stylesheet);
  const Field = useFormField(formInstanceId);
  return (
    <Field<boolean> fieldName="deliveryToDoor">
      {([value, {changeValue}]) => (
        <PressArea
          role="switch"
          aria-checked={value === true}
          onPress={() => changeValue(value !== true)}
          style={styles.row}
          testID={testID}
        >
          <Icon name={IconNames.deliveryCourier24} />
          <Typography.BodyM style={styles.label}>{t('fields.deliveryToDoor.label')}</Typography.BodyM>
          <SwitchTrack isChecked={value === true} />
        </PressArea>
      )}
    </Field>
  );
});

const stylesheet = createStyleSheet(({components, paddings}) => ({
  row: {...components.rowAI, gap: paddings.x6, minHeight: 44},
  label: components.flex,
}));
