import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {useMemo} from 'react';
import {FlatList, View} from 'react-native';
import type {CancellationReason} from '../server';
import {CommentButton} from './comment-button';
import {Reason} from './reason';

type Props = {
  readonly data: readonly CancellationReason[];
  readonly activeId: CancellationReason['id'] | undefined;
  readonly onChoose: (reason: CancellationReason) => void;
  readonly comment: string;
  readonly onPressComment: () => void;
};

export const ReasonsList = ({data, activeId, onChoose, comment, onPressComment}: Props) => {
  const {styles} = useStyles(stylesheet);
  const rows = useMemo(
    () =>
      data.map((item, index) => ({
        item,
        isActive: item.id === activeId,
        isFirst: index === 0,
        onPress: () => onChoose(item),
      })),
    [data, onChoose, activeId],
  );
  return (
    <FlatList
      data={rows}
      role="radiogroup"
      keyExtractor={({item}) => String(item.id)}
      renderItem={({item: row}) => <Reason {...row} />}
      ListFooterComponent={
        <View style={styles.end}>
          {activeId === undefined ? null : <CommentButton comment={comment} onPress={onPressComment} />}
        </View>
      }
      contentContainerStyle={styles.content}
      testID="CancellationReasonsList"
    />
  );
};

const stylesheet = createStyleSheet(({colors, paddings, roundings}) => ({
  // Space for the button that covers the end of the list.
  content: {paddingTop: paddings.x4, paddingBottom: 88},
  end: {
    minHeight: paddings.x12,
    borderBottomLeftRadius: roundings.x10,
    borderBottomRightRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
}));
