import { expect, test, vi } from 'vitest';
import { loader } from '../../engine';
import { encodeShaderText, Material, type MaterialFile } from '../../scene3d';
import { renewMaterialFile } from './older-material-file';
import { ShaderSources } from './shader-sources';
import { deleteLine, freeOfCondition, insertAt, runWhile } from './source-edits';

test('edits change the marked lines, or nothing if a mark is missing', () => {
  const text = 'a;\n#ifdef B\nb;\n#endif\nc;';
  const rows: [string, string][] = [
    [insertAt(text, 2, ' x;'), 'a; x;\n#ifdef B\nb;\n#endif\nc;'],
    [insertAt(text, -1, ' x;'), `${text} x;`],
    [insertAt(text, -2, 'x'), 'a;\n#ifdef B\nb;\n#endif\ncx;'],
    [deleteLine(text, 'b;'), 'a;\n#ifdef B\n#endif\nc;'],
    [deleteLine(text, 'z'), text],
    [freeOfCondition(text, 'b;'), 'a;\n//#ifdef B\nb;\n//#endif\nc;'],
    [freeOfCondition(text, 'a;'), text],
    [freeOfCondition(text, 'z'), text],
    [runWhile(text, ['#ifdef', '#endif'], 'on', 1), 'a;\n#ifdef B\n\tif (on > 0.5) {\nb;\n\t}\n#endif\nc;'],
    [
      runWhile(text, ['#ifdef', '#endif'], 'on', 0, 'd;'),
      'a;\n#ifdef B\nif (on > 0.5) {\nb;\n} else {\n\td;\n}\n#endif\nc;',
    ],
    [runWhile(text, ['#ifdef', 'z'], 'on', 1), text],
    [runWhile(text, ['z', '#endif'], 'on', 1), text],
  ];
  for (const [edited, expected] of rows) expect(edited).toBe(expected);
});

test('material files of the older format are converted, others stay unchanged', () => {
  const file: MaterialFile = {
    type: 'Lit',
    name: 'old',
    textures: [
      { name: '_MainTex', path: 'a.png' },
      { name: '_Other', path: 'b.png' },
    ],
    vectors: { _Color: [1, 0, 0, 1] },
    values: { _AlbedoIntensity: 2, _AlphaTest: 1, _Cutoff: 0.3, _IsVertexColor: 1, _AlphaBlend: 0 },
  };
  expect(renewMaterialFile(file)).toEqual({
    type: 'Lit',
    name: 'old',
    state: { alphaTest: true },
    textures: [
      { name: 'albedoTexture', path: 'a.png' },
      { name: '_Other', path: 'b.png' },
    ],
    vectors: { albedoColor: [1, 0, 0, 1], tilingOffset: [1, 1, 0, 0] },
    values: { albedoIntensity: 2, alphaTestValue: 0.3 },
  });
  const today: MaterialFile = { type: 'ToonLite2', name: 'new', values: { _Cutoff: 1 } };
  expect(renewMaterialFile(today)).toEqual(today);
});

test('a material with an outline that writes depth gets another type', () => {
  const typeOf = (type: string, depth: number) =>
    renewMaterialFile({ type, name: '', values: { _IsOutlineDepth: depth } }).type;
  expect(typeOf('ToonLite2O', 1)).toBe('ToonLite2Os');
  expect([typeOf('ToonLite2O', 0), typeOf('ToonLite2', 1), typeOf('ShBO', 1)]).toEqual([
    'ToonLite2O',
    'ToonLite2',
    'ShBO',
  ]);
});

test('a damaged shader text is treated as missing', () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  const next = vi.fn();
  vi.spyOn(loader, 'load').mockImplementation((_url, done) => done('<html>not found</html>'));
  ShaderSources.ready(['ToonLite1'], next);
  expect([next.mock.calls.length, ShaderSources._spf, error.mock.calls.length]).toEqual([1, false, 1]);
});

test('a material class without its shaders doesn’t stop the others', () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  error.mockClear();
  const build = vi.fn();
  const next = vi.fn();
  const missing = () => void ShaderSources._dicts('Missing');
  for (const [name, init] of Object.entries({ Missing: missing, Whole: build })) {
    ShaderSources.classes.set(name, Object.assign(class extends Material {}, { init }));
  }
  vi.spyOn(loader, 'load').mockImplementation((_url, done) => done(encodeShaderText({ Whole: ['v', 'f'] })));
  ShaderSources.ready(['Missing', 'Whole'], next);
  expect([error, build, next].map(({ mock }) => mock.calls.length)).toEqual([1, 1, 1]);
});
