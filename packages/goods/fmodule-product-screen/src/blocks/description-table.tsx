import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {TableRow, Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

export type DescriptionRow = {readonly key: string; readonly label: string; readonly value: string};

export type DescriptionTableProps = {
  readonly title?: string;
  readonly values: readonly DescriptionRow[];
  readonly testID?: string;
};

/** Facts in two columns. A screen reader reads them in one go. */
export const DescriptionTable = memo(({title, values, testID}: DescriptionTableProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View testID={testID}>
      {title ? (
        <View
          accessible
          accessibilityRole="header"
          aria-level={3}
          accessibilityLabel={t('accessibility.descriptionHeader')}
        >
          <Typography.BodyMBold style={styles.title}>{title}</Typography.BodyMBold>
        </View>
      ) : null}
      {values.length > 0 ? (
        <View accessible accessibilityRole="text">
          {values.map(({key, label, value}) => (
            <TableRow
              key={key}
              rowTitle={label}
              rowValue1={value}
              textType="body"
              textSize="m"
              size="s"
              isBare
            />
          ))}
        </View>
      ) : null}
    </View>
  );
});

const stylesheet = createStyleSheet(({paddings, colors}) => ({
  title: {paddingBottom: paddings.x2, color: colors.text.textSecondary},
}));
