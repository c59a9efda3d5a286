import type * as FGUI from '../../../fgui';
import type { Node3D } from '../../../scene3d';
import type { UIComponent } from '../../../ui';
import type { ModelPreview } from './model-preview';

/** Dialogs can also go without playing their way out. */
type Screen = UIComponent & { dispose(animate?: boolean): void };

/** Makes a layout a screen that shows a model. It goes at once, also when the screen plays its way out. */
export const previewScreen = <Base extends FGUI.BaseClass<Screen>>(base: Base) =>
  class extends base {
    /** Made by the screen, when it has something to show. */
    protected preview: ModelPreview | null = null;

    /** The node that holds the model, the one beside it for company, and the model. */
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
