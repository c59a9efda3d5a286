import type * as FGUI from '../../../fgui';
import type { Node3D } from '../../../scene3d';
import type { UIComponent } from '../../../ui';
import type { ModelPreview } from './model-preview';

/** A screen that can skip its closing animation: `dispose(false)`. */
type Screen = UIComponent & { dispose(animate?: boolean): void };

/** Turns a layout's class into a screen with a model. On closing, the model disappears before any closing animation. */
export const previewScreen = <Base extends FGUI.BaseClass<Screen>>(base: Base) =>
  class extends base {
    /** Null until the screen has a model to show. */
    protected preview: ModelPreview | null = null;

    /** Nodes of the preview, null without one: parent of the model, place for a companion beside it, and the model. */
    get hp_role(): Node3D | null {
      return this.preview?.hp_role ?? null;
    }
    get hp_pet(): Node3D | null {
      return this.preview?.hp_pet ?? null;
    }
    get role(): Node3D | null {
      return this.preview?.role ?? null;
    }

    override dispose(animate = true): void {
      this.preview?.dispose();
      this.preview = null;
      super.dispose(animate);
    }
  };
