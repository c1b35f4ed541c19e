import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Chip, PageBlock, Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import type {ReviewIssue} from '../../server';
import {t} from '../texts';

type Props = {
  readonly issues: readonly Pick<ReviewIssue, 'id' | 'description'>[];
  readonly selectedIds: readonly number[];
  readonly onPress: (id: number) => void;
};

/** Problems that the customer can select. */
export const ReviewIssues = memo(({issues, selectedIds, onPress}: Props) => {
  const {styles} = useStyles(stylesheet);
  if (issues.length === 0) return null;
  return (
    <PageBlock testID="ReviewIssues">
      <Typography.H4Bold accessibilityRole="header" style={styles.title}>
        {t('issuesTitle')}
      </Typography.H4Bold>
      <View style={styles.chips}>
        {issues.map(({id, description}) => (
          <Chip
            key={id}
            size="l"
            type="secondaryFill"
            accessibilityRole="togglebutton"
            isActive={selectedIds.includes(id)}
            label={{text: description, style: 'semibold'}}
            onPress={() => onPress(id)}
            prefixTestID={`ReviewIssue${id}`}
          />
        ))}
      </View>
    </PageBlock>
  );
});

const stylesheet = createStyleSheet(({components, paddings}) => ({
  title: {textAlign: 'center'},
  chips: {
    ...components.row,
    flexWrap: 'wrap',
    justifyContent: 'center',
    gap: paddings.x4,
    marginTop: paddings.x8,
  },
}));
