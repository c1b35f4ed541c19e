// Used as a namespace, so that schemas read well: `import * as z from '@lmco/core-schema'`.
export * from './src/schema';
