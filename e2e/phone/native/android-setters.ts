import {readFileSync} from 'node:fs';
import path from 'node:path';
import {root} from '../../../scripts/run';
import {filesIn, type TypeNote} from '../engine/codegen';

const SOURCES = path.join(root, 'node_modules/react-native/ReactAndroid/src/main/java/com/facebook/react');
const SETTER = /@ReactProp(?:Group)?\s*\(([^)]*)\)\s*(?:[a-z]+ )*(?:fun|void) \w+\(([^)]*)\)/g;
/** The type of the last parameter, in Kotlin or Java. */
const LAST_TYPE = /(?:: (\w+)\??|(\w+) \w+),?\s*$/;

const TYPES: Readonly<Record<string, string>> = {
  boolean: 'BooleanTypeAnnotation',
  double: 'DoubleTypeAnnotation',
  float: 'FloatTypeAnnotation',
  int: 'Int32TypeAnnotation',
  readablearray: 'ArrayTypeAnnotation',
  readablemap: 'ObjectTypeAnnotation',
  string: 'StringTypeAnnotation',
};

/** The names of props that Kotlin and Java code refers to by constants. */
const readConstants = () => {
  const code = readFileSync(path.join(SOURCES, 'uimanager/ViewProps.kt'), 'utf8');
  return new Map([...code.matchAll(/val (\w+)[^"\n]*"(\w+)"/g)].map(([, name, prop]) => [name!, prop!]));
};

/**
 * The props of React Native's own views on Android, by the name of the view. Those of all views have an empty name. A
 * value of another type crashes the app.
 */
export const readAndroidSetters = (): Map<string, Map<string, TypeNote>> => {
  const constants = readConstants();
  const views = new Map<string, Map<string, TypeNote>>();
  for (const file of filesIn(SOURCES, /Manager\.(kt|java)$/)) {
    const code = readFileSync(file, 'utf8');
    const name = /REACT_CLASS: String = "(\w+)"/.exec(code)?.[1] ?? 'RCTView';
    const view = file.endsWith('BaseViewManager.java') ? '' : name;
    const props = views.get(view) ?? new Map<string, TypeNote>();
    views.set(view, props);
    for (const [, names = '', parameters = ''] of code.matchAll(SETTER)) {
      const [, kotlin, java = ''] = LAST_TYPE.exec(parameters) ?? [];
      const type = TYPES[(kotlin ?? java).toLowerCase()];
      // Colours and some other values are converted before the setter gets them.
      if (!type || names.includes('customType')) continue;
      for (const [, text, constant = ''] of names.matchAll(/"(\w+)"|\b([A-Z][A-Z_]+)\b/g)) {
        const prop = text ?? constants.get(constant);
        if (prop) props.set(prop, {type});
      }
    }
  }
  return views;
};
