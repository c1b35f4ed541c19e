import {createContext, type PropsWithChildren, useCallback, useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {isRectangleContainRectangle, type RectangleEdges} from '../small';

/** The edges of the detector on the screen. Empty until they are measured, and outside any detector. */
export const ViewPortDetectorContext = createContext<Partial<RectangleEdges>>({});

const isSame = (one: Partial<RectangleEdges>, other: RectangleEdges) =>
  'left' in one &&
  isRectangleContainRectangle(one as RectangleEdges, other) &&
  isRectangleContainRectangle(other, one as RectangleEdges);

export const ViewPortDetector = ({children}: PropsWithChildren) => {
  const box = useRef<View>(null);
  const [edges, setEdges] = useState<Partial<RectangleEdges>>({});
  const measure = useCallback(() => {
    box.current?.measureInWindow((left, top, width, height) => {
      const measured = {left, top, right: left + width, bottom: top + height};
      setEdges(known => (isSame(known, measured) ? known : measured));
    });
  }, []);
  return (
    <View ref={box} onLayout={measure} style={styles.box}>
      <ViewPortDetectorContext value={edges}>{children}</ViewPortDetectorContext>
    </View>
  );
};

const styles = StyleSheet.create({box: {flex: 1}});
