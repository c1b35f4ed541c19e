import {Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {StyleSheet} from 'react-native';
import type {ENodeTypes} from '../../nodes/node';
import type {RowProps} from '../row';
import {t} from '../texts';

/** For developers: shows which template generated the list. */
export const TestNode = memo(({node}: RowProps<ENodeTypes.TEST_NODE>) => (
  <Typography.BodyM numberOfLines={1} style={styles.line}>
    {t('templateName', {name: node.data.templateType})}
  </Typography.BodyM>
));

const styles = StyleSheet.create({line: {height: 20, textAlign: 'center'}});
