import {StoriesPager} from '@lmco/fmodule-inappstories/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {useRef} from 'react';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {State} from '../state';
import {selectSlides} from '../state';

const ModalStories = ({state, dispatch}: BoundScreenProps<State, Msg>) => {
  // The slides stay visible while the closed screen disappears.
  const slides = useRef(selectSlides(state));
  if (state.type === 'VISIBLE') slides.current = selectSlides(state);
  return (
    <StoriesPager
      slides={slides.current}
      onSlideChange={index => dispatch(msgs.SLIDE_CHANGE({index}))}
      onButtonPress={index => dispatch(msgs.STORY_CTA_BUTTON_PRESS({index}))}
      onMarkerPress={index => dispatch(msgs.ADS_MARKER_CLICKED({index}))}
      onClose={() => dispatch(msgs.STORY_CLOSE_BUTTON_PRESS())}
      testID="ModalStories"
    />
  );
};

export const ModalStoriesScreen = connectToRoute(moduleDefinition, ModalStories);
