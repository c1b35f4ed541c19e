import {StyleSheet, Text, View} from 'react-native';

export interface GlyphLayer {
  /** A character of an icon font. */
  value: string;
  size?: number;
  color?: string;
  opacity?: number;
}

export interface StackedIcon {
  symbols: readonly GlyphLayer[];
  size?: number;
  /** One value for all layers, or one per layer. */
  color?: string | readonly string[];
  opacity?: number | readonly number[];
  fontFamily?: string;
}

const at = <Value,>(values: Value | readonly Value[] | undefined, index: number) =>
  Array.isArray(values) ? (values as readonly Value[])[index] : (values as Value | undefined);

/** Draws an icon from several characters on top of each other. An overall value of 0 is ignored. */
export const renderIcon = ({symbols, size, color, opacity, fontFamily}: StackedIcon) => (
  <View>
    {symbols.map((layer, index) => {
      const layerSize = size || layer.size;
      const style = {
        fontFamily,
        fontSize: layerSize,
        lineHeight: layerSize,
        color: at(color, index) || layer.color,
        opacity: at(opacity, index) || layer.opacity,
      };
      return (
        <Text key={layer.value} style={index === 0 ? style : [styles.over, style]}>
          {layer.value}
        </Text>
      );
    })}
  </View>
);

const styles = StyleSheet.create({over: {position: 'absolute'}});
