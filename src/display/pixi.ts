/** The one place that names the drawing library; `headless-page` has to come first. */
import './headless-page';
// Colour filters and masks by picture.
import 'pixi.js/filters';
// Pages whose policy forbids code made from texts.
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
