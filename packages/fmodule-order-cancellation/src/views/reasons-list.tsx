import {useMemo} from 'react';
import {FlatList} from 'react-native';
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

/** Room for the button that lies over the list's end. */
const END = {paddingBottom: 88};

export const ReasonsList = ({data, activeId, onChoose, comment, onPressComment}: Props) => {
  const rows = useMemo(
    () => data.map(item => ({item, isActive: item.id === activeId, onPress: () => onChoose(item)})),
    [data, onChoose, activeId],
  );
  return (
    <FlatList
      data={rows}
      role="radiogroup"
      keyExtractor={({item}) => String(item.id)}
      renderItem={({item: row}) => <Reason {...row} />}
      ListFooterComponent={
        activeId === undefined ? null : <CommentButton comment={comment} onPress={onPressComment} />
      }
      contentContainerStyle={END}
      testID="CancellationReasonsList"
    />
  );
};
