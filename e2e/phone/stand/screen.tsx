import {Slider, SwipeToDelete} from '@lmco/dsgn-sstm/views';
import {useState} from 'react';
import {Text, View} from 'react-native';

/** Controls that are moved with a finger, where any feature would have them: on a screen of the app. */
export const Stand = () => {
  const [price, setPrice] = useState(0);
  const [isDeleted, setDeleted] = useState(false);
  return (
    <View>
      <Slider
        minLimit={0}
        maxLimit={1000}
        step={100}
        leftValue={price}
        accessibilityLabel="Цена"
        onSliderTouchEnd={setPrice}
      />
      <Text>До {price} рублей</Text>
      {isDeleted ? null : (
        <SwipeToDelete
          itemKey="milk"
          canBeDeletedBySwipe
          deleteWithAnimation
          onDelete={() => setDeleted(true)}
        >
          <Text>Молоко</Text>
        </SwipeToDelete>
      )}
    </View>
  );
};
