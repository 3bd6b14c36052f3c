import { useState } from 'react';
import { apiDeleteMyPhoto, apiMe, apiUpdateMe, apiUploadMyPhoto, guardarConta } from '@/data/api';
import type { Auth, User } from '@/data/tipos';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { textoAGuardar, useFormulario } from '@/shell/useFormulario';
import { appAlert } from '@/ui';
import { enviarFoto } from '@/ui/enviarFoto';
import { useVersaoDaFoto } from '@/ui/useVersaoDaFoto';

const camposDe = ({ nome, telefone, clube }: User) => ({ nome, telefone: telefone ?? '', clube: clube ?? '' });

const NOME_MINIMO = 2;

/** The account's own record, and how its owner changes it. */
export function usePerfilDaConta(user: User) {
  const { t } = useI18n();
  const foto = useVersaoDaFoto();
  const [aEditar, setAEditar] = useState(false);
  const { campos, mudados, alterado, mudar, limpar } = useFormulario(camposDe(user));
  const acabar = () => {
    limpar();
    setAEditar(false);
  };

  const mudancas = {
    Guardar: async ({ token }: Auth) => {
      if (campos.nome.trim().length < NOME_MINIMO) throw new Error(t('perfilTreinador.nomeVazio'));
      if (alterado) {
        // All three go together: what wasn't changed here, as another phone may have left it.
        const { nome, telefone, clube } = { ...camposDe((await apiMe(token)).user), ...mudados };
        const tudo = { nome: nome.trim(), telefone: textoAGuardar(telefone), clube: textoAGuardar(clube) };
        await guardarConta(token, (await apiUpdateMe(token, tudo)).user);
      }
      acabar();
    },
    EnviarFoto: async ({ token }: Auth) => {
      const semPermissao = () => appAlert(t('perfilTreinador.semPermissao'), t('perfilTreinador.semPermissaoFoto'));
      const enviar = (uri: string) => apiUploadMyPhoto(token, uri);
      if (await enviarFoto({ qualidade: 0.7 }, enviar, semPermissao)) foto.mudou(true);
    },
    RemoverFoto: async ({ token }: Auth) => {
      await apiDeleteMyPhoto(token);
      foto.mudou(false);
    },
  };
  // One action for the three: they run one at a time, and share the screen's error line.
  const { fazer, aFazer, erro, limparErro } = useAcao((auth, qual: keyof typeof mudancas) => mudancas[qual](auth), {
    emLinha: true,
    semMensagem: (qual) => t(`perfilTreinador.falha${qual}`),
  });

  return {
    foto,
    campos,
    /** Whether something typed would be lost. */
    alterado: alterado && !aFazer,
    aEditar,
    fazer,
    aFazer,
    erro,
    editar: () => setAEditar(true),
    escrever: mudar,
    desistir: () => {
      limparErro();
      acabar();
    },
  };
}
export type PerfilDaConta = ReturnType<typeof usePerfilDaConta>;
