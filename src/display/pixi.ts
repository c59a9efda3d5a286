/** The only file that imports the 2D library. `headless-page` must be imported first. */
import './headless-page';
// Needed for colour filters and for masks that are pictures.
import 'pixi.js/filters';
// Needed on pages whose security policy forbids `eval`.
import 'pixi.js/unsafe-eval';

export {
  AccessibilitySystem,
  type BitmapFontData,
  bitmapFontTextParser,
  bitmapFontXMLStringParser,
  CanvasTextMetrics,
  ColorMatrixFilter,
  CompressedSource,
  Container,
  EventSystem,
  ExternalSource,
  extensions,
  Graphics,
  groupD8,
  ImageSource,
  NineSliceSprite,
  Rectangle,
  RenderTexture,
  Sprite,
  Text,
  TextStyle,
  Texture,
  Ticker,
  TilingSprite,
  WebGLRenderer,
} from 'pixi.js';
