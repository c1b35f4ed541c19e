import {ChangeCommentModule} from '@lmco/fmodule-change-comment';
import {CommentEditor} from '@lmco/fmodule-change-comment/src/views/change-comment-modal';
import {CompareCard} from '@lmco/fmodule-change-shipping-rate/src/views/compare-modal';
import {RateTakenCard} from '@lmco/fmodule-change-shipping-rate/src/views/error-modal';
import {useState} from 'react';
import {View} from 'react-native';
import {Section} from '../parts';

const nothing = () => {};

/** Components for changing an order that has been placed. */
export default () => {
  const [comment] = useState(
    () =>
      new ChangeCommentModule({shipmentNumber: 'C1-101', comment: 'Код на калитке 36, домофон не работает'}),
  );
  return (
    <>
      <Section title="Комментарий">
        <View style={{height: 460}}>
          <CommentEditor module={comment} onClose={nothing} testID="Comment" />
        </View>
      </Section>
      <Section title="Цена другого часа">
        <View style={{height: 360}}>
          <CompareCard
            diff={70}
            oldPrice={149}
            newPrice={219}
            isPickup={false}
            onConfirm={nothing}
            onClose={nothing}
            testID="Compare"
          />
        </View>
      </Section>
      <Section title="Время заняли">
        <View style={{height: 520}}>
          <RateTakenCard rate="завтра, 18:00–20:00" onClose={nothing} testID="Taken" />
        </View>
      </Section>
    </>
  );
};
